using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>Tells which event runs; all else is counted by the game.</summary>
public sealed class KeyBlazeBackend : IBackendPart
{
    public void AddTo(BuiltInBackend backend) => backend.Post(backend.Addresses.GetKeyBlazeUrl, call =>
        EventCalendar.KeyLane.At(call.Now) is { } run
            ? BackendAnswer.Of(new { event_id = run.Id, start_epoch = run.StartTime, end_epoch = run.FinishTime })
            : BackendAnswer.Of(new { event_id = "" }));
}
