using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendEarnedEvent(CurrencyEarnReason reason, List<RewardModel> rewards) =>
        SendEvent(new Event("earned").AddData("reason", reason.ToString()).AddDatas(RewardAmounts.Of(rewards)));
}
