using Modules.Contexts.GamePlay.Teaching;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendTutorialImpressionEvent(TutorialType tutorialType) =>
        SendEvent(new Event(GetImpressionEventNameForTutorial(tutorialType)).AddData("progress", Progress));

    public void SendTutorialClaimedEvent(TutorialType tutorialType) =>
        SendEvent(new Event(GetClaimEventNameForTutorial(tutorialType)).AddData("progress", Progress));

    public void SendCollectibleTutorialPopupImpressionEvent() => SendEvent(new Event("collectible_tutorial_popup_impression"));

    public void SendCollectibleTutorialPopupClosedEvent() => SendEvent(new Event("collectible_tutorial_popup_closed"));

    public void SendSuperUndoTutorialSecondStepImpressionEvent() => SendEvent(new Event("superundo_tutorial_second_step_impression"));

    public void SendSuperUndoTutorialSecondStepUseEvent() => SendEvent(new Event("superundo_tutorial_second_step_use"));

    private static string GetImpressionEventNameForTutorial(TutorialType tutorialType) => $"{NameOf(tutorialType)}_tutorial_impression";

    private static string GetClaimEventNameForTutorial(TutorialType tutorialType) =>
        $"{NameOf(tutorialType)}_tutorial_{(tutorialType == TutorialType.StackOrderDescription ? "continue" : "claimed")}";

    private static string NameOf(TutorialType tutorialType) => tutorialType switch
    {
        TutorialType.UndoIntro => "undo",
        TutorialType.ShuffleIntro => "shuffle",
        TutorialType.SuperUndoIntro => "superundo",
        TutorialType.MagnetIntro => "magnet",
        TutorialType.StackOrderDescription => "order",
        _ => "unknown",
    };
}
