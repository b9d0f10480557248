/*
 * Answers the get and the claim address alike, with the run that the event calendar gives for the
 * time of the call, or with NotAvailable.
 */
using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>Tells which run there is now. Its road is the one of the configuration.</summary>
public sealed class EndlessPortalBackend : IBackendPart
{
    public void AddTo(BuiltInBackend backend)
    {
        backend.Post(backend.Addresses.EndlessPortalGetUrl, Answer);
        backend.Post(backend.Addresses.EndlessPortalClaimUrl, Answer);
    }

    /// <summary>
    /// The empty steps make EndlessPortalService.GetSteps take the configured road.
    /// </summary>
    private static BackendAnswer Answer(BackendCall call) => EventCalendar.LuckyGate.At(call.Now) is { } run
        ? BackendAnswer.Of(new
        {
            event_id = run.Id,
            event_start_time = run.StartTime,
            event_end_time = run.FinishTime,
            is_finished = false,
            segment = "everyone",
            steps = Array.Empty<object>(),
        })
        : BackendAnswer.NotAvailable;
}
