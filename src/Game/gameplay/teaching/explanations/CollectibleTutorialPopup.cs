using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Contexts.GamePlay.Teaching.CarStory;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>Explains who can drive: cars with a free road are awake, and each one that leaves wakes the one behind it.</summary>
public sealed class CollectibleTutorialPopup : DescriptionPopup
{
    private const float Seconds = 6.5f;

    protected override float ButtonActiveDelay => 2;

    protected override UIElement Build(UIElement continueButton) => Panel("Wake up!",
        new CarStory(Seconds).BetweenHedges()
            .Car("purple", Wakes(2, 2.5f))
            .Car("green", [.. Wakes(3, 1.3f), new(4.6f, 3, SecondRow), new(5.4f, 3, Holder)])
            .Car("pink", Wakes(4, 3.7f))
            .Car("red", new(2, 2, FirstRow), new(2.6f, 1, Holder))
            .Car("yellow", new(0.8f, 3, FirstRow), new(1.4f, 0, Holder))
            .Car("blue", new(3.2f, 4, FirstRow), new(3.8f, 2, Holder))
            .Play(),
        Text("Cars with open eyes can drive.\nThey wake those behind them."),
        continueButton);

    protected override void OnShow()
    {
        base.OnShow();
        EventSender.Instance.SendCollectibleTutorialPopupImpressionEvent();
    }

    protected override void OnHide() => EventSender.Instance.SendCollectibleTutorialPopupClosedEvent();

    /// <summary>It hops as it opens its eyes.</summary>
    private static Moment[] Wakes(int column, float at) =>
        [new(at, column, SecondRow, IsAsleep: true), new(at + 0.12f, column, SecondRow + 0.08f, 1.1f), new(at + 0.3f, column, SecondRow)];
}
