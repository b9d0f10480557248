using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Contexts.GamePlay.Teaching.CarStory;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>Explains the holder: a car parks beside those of its kind, the others make way, and three of a kind leave.</summary>
public sealed class StackOrderTutorialPopup : DescriptionPopup
{
    private const float Seconds = 5;

    protected override float ButtonActiveDelay => 1.2f;

    protected override UIElement Build(UIElement continueButton) => Panel("Line up!",
        new CarStory(Seconds)
            .Car("blue", new(0.8f, 1, Holder), new(1.1f, 2, Holder), new(2, 2, Holder), new(2.3f, 3, Holder), new(3.6f, 3, Holder), new(4, 0, Holder))
            .Car("red", Leaves(0, new Moment(0, 0, Holder)))
            .Car("red", Leaves(1, new(0.6f, 2, FirstRow), new(1.2f, 1, Holder)))
            .Car("red", Leaves(2, new(1.8f, 4, FirstRow), new(2.4f, 2, Holder)))
            .Play(),
        Text("Matching cars park side by side.\nThree of them drive off!"),
        continueButton);

    protected override void OnShow()
    {
        base.OnShow();
        EventSender.Instance.SendOrderTutorialImpressionEvent();
    }

    protected override void OnHide() => EventSender.Instance.SendOrderTutorialContinueEvent();

    /// <summary>The three hop one after another, and are gone.</summary>
    private static Moment[] Leaves(int place, params Moment[] arrival)
    {
        float at = 2.8f + 0.07f * place;
        return [.. arrival, new(at, place, Holder), new(at + 0.2f, place, Holder + 0.4f, 1.1f), new(at + 0.45f, place, Holder + 0.2f, 0)];
    }
}
