using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>Tells of the run of this moment, or a day ahead of the next one.</summary>
public sealed class NoAdsOfferBackend : IBackendPart
{
    private static readonly TimeSpan Ahead = TimeSpan.FromDays(1);

    public void AddTo(BuiltInBackend backend) => backend.Post(backend.Addresses.NoAdsOfferGetUrl, call =>
        EventCalendar.QuietSiesta.At(call.Now) is { } run || (run = EventCalendar.QuietSiesta.Next(call.Now)).Start < call.Now + Ahead
            ? BackendAnswer.Of(new { eventID = run.Id, startTime = run.StartTime, finishTime = run.FinishTime, eventType = (int)call["event_type"] })
            : BackendAnswer.NotAvailable);
}
