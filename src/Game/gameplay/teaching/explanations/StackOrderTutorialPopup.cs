using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Contexts.GamePlay.Teaching.CarStory;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>Explains the holder: a car parks beside those of its kind, the others make way, and three of a kind meet and are gone.</summary>
public sealed class StackOrderTutorialPopup : DescriptionPopup
{
    private const float Seconds = 5, Match = 2.8f;

    protected override float ButtonActiveDelay => 1.2f;

    protected override UIElement Build(UIElement continueButton) => Panel("Line up!",
        new CarStory(Seconds)
            .Car("blue", new(0.8f, 1, Holder), new(1.1f, 2, Holder), new(2, 2, Holder), new(2.3f, 3, Holder), new(3.6f, 3, Holder), new(4, 0, Holder))
            .Car("red", Leaves(0, new Moment(0, 0, Holder)))
            .Car("red", Leaves(1, new(0.6f, 2, FirstRow), new(1.2f, 1, Holder)))
            .Car("red", Leaves(2, new(1.8f, 4, FirstRow), new(2.4f, 2, Holder)))
            .Burst("red", Match + Meeting, 1)
            .Play(),
        Text("Matching cars park side by side.\nThree of them free their places!"),
        continueButton);

    protected override void OnShow()
    {
        base.OnShow();
        EventSender.Instance.SendTutorialImpressionEvent(TutorialType.StackOrderDescription);
    }

    protected override void OnHide() => EventSender.Instance.SendTutorialClaimedEvent(TutorialType.StackOrderDescription);

    private static Moment[] Leaves(int place, params Moment[] arrival) => [.. arrival, .. Meets(Match, place, 1)];
}
