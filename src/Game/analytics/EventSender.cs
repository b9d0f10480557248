using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Application.Analytics;

/// <summary>
/// All analytics go through this one object, with an operation for each event. Without an analytics service there are no sinks
/// and events go nowhere.
/// </summary>
public sealed partial class EventSender(params IEventSender[] senders) : IEventSender
{
    public static EventSender? Instance { get; private set; }

    public static void Initialize(params IEventSender[] senders) => Instance = new EventSender(senders);

    /// <summary>A new game in the same process starts without one.</summary>
    public static void Reset() => Instance = null;

    public void SendEvent(Event analyticsEvent)
    {
        foreach (var sender in senders)
            sender.SendEvent(analyticsEvent);
    }

    public void SendEventWithoutDefaultParams(Event analyticsEvent)
    {
        foreach (var sender in senders)
            sender.SendEventWithoutDefaultParams(analyticsEvent);
    }

    public void SendCoinSpentEvent(CurrencySpendReason reason, int amount) =>
        SendEvent(new Event("coin_spent").AddData("reason", reason.ToString()).AddData("amount", amount));

    public void SendEarnedEvent(CurrencyEarnReason reason, List<RewardModel> rewards) =>
        SendEvent(new Event("earned").AddData("reason", reason.ToString()).AddDatas(RewardAmounts.Of(rewards)));

    public void SendPersistentSeedLoadFailedEvent(string seed) =>
        SendEvent(new Event("persistent_seed_load_failed").AddData("seed_id", seed));
}
