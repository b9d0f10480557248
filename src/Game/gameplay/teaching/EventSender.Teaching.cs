namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendOrderTutorialImpressionEvent() => SendEvent(new Event("order_tutorial_impression").AddData("progress", Progress));

    public void SendOrderTutorialContinueEvent() => SendEvent(new Event("order_tutorial_continue").AddData("progress", Progress));

    public void SendCollectibleTutorialPopupImpressionEvent() => SendEvent(new Event("collectible_tutorial_popup_impression"));

    public void SendCollectibleTutorialPopupClosedEvent() => SendEvent(new Event("collectible_tutorial_popup_closed"));

    public void SendSuperUndoTutorialSecondStepImpressionEvent() => SendEvent(new Event("superundo_tutorial_second_step_impression"));

    public void SendSuperUndoTutorialSecondStepUseEvent() => SendEvent(new Event("superundo_tutorial_second_step_use"));
}
