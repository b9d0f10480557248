using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendBoosterPurchasedEvent(CurrencyType booster, int price) =>
        SendBoosterEvent(new Event("booster_purchased").AddData("booster_type", LowerName(booster)).AddData("booster_price", price));

    public void SendBoosterUsedEvent(CurrencyType booster) => SendBoosterEvent(new Event("booster_used")
        .AddData("booster_type", LowerName(booster)).AddData("stack_count", ContextsContainer.Get<StackController>().GetStackItemsCount()));

    public void SendBoosterTutorialImpressionEvent(string boosterType, int triggerCount) =>
        SendEvent(new Event("booster_tutorial_impression").AddData("booster_type", boosterType).AddData("trigger_count", triggerCount));

    public void SendBoosterTutorialFreeUseEvent(string boosterType, int triggerCount) =>
        SendEvent(new Event("booster_tutorial_use").AddData("booster_type", boosterType).AddData("trigger_count", triggerCount));

    public void SendBoosterIntroductionPopupImpressionEvent(string boosterType) =>
        SendEvent(new Event("booster_popup_impression").AddData("booster_type", boosterType));

    public void SendBoosterIntroductionClaimedEvent(string boosterType) =>
        SendEvent(new Event("booster_popup_claimed").AddData("booster_type", boosterType));

    private void SendBoosterEvent(Event use) => SendEvent(use
        .AddDatas(ContextsContainer.Get<ILevelManager>().CurrentLevel.LevelStats.GetLevelStatsWithoutExtraParametersForCharLimit())
        .AddValueOfFeature("multiplier_step"));

    private static string LowerName(CurrencyType booster) => booster.ToString().ToLowerInvariant();
}
