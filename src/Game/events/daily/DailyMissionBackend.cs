using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>One day follows the other without a gap: a gap would drop what the player has not claimed yet.</summary>
public sealed class DailyMissionBackend : IBackendPart
{
    public void AddTo(BuiltInBackend backend) => backend.Post(backend.Addresses.GetDailyMissionUrl, call =>
    {
        var day = EventCalendar.DailyMissionsAt(call.Now);
        return BackendAnswer.Of(new { event_id = day.Id, start_epoch = day.StartTime, end_epoch = day.FinishTime });
    });
}
