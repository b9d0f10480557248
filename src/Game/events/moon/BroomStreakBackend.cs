using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>Tells which event there is now. Its ladder is the one of the configuration.</summary>
public sealed class BroomStreakBackend : IBackendPart
{
    public void AddTo(BuiltInBackend backend) => backend.Post(backend.Addresses.BroomStreakEventInfoUrl, call =>
        EventCalendar.MoonRide.At(call.Now) is { } run
            ? BackendAnswer.Of(new
            {
                tournamentID = run.Id,
                tournamentType = (int)call["tournamentType"],
                startTime = run.StartTime,
                finishTime = run.FinishTime,
            })
            : BackendAnswer.NotAvailable);
}
