using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Contexts.GamePlay.Teaching.CarStory;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>Explains who can drive: cars with a free road are awake, and each one that leaves wakes the one behind it.</summary>
public sealed class CollectibleTutorialPopup : DescriptionPopup
{
    private const float Seconds = 6.5f;

    protected override float ButtonActiveDelay => 4.8f;

    protected override UIElement Build(UIElement continueButton) => Panel("Wake up!",
        new CarStory(Seconds).BetweenHedges()
            .Car("purple", Wakes(2, 2.5f))
            .Car("green", [.. Wakes(3, 1.3f), new(4.6f, 3, SecondRow), new(5.4f, 3, Holder)])
            .Car("pink", Wakes(4, 3.7f))
            .Car("red", Drives(2, 1, 2))
            .Car("yellow", Drives(3, 0, 0.8f))
            .Car("blue", Drives(4, 2, 3.2f))
            .Play(),
        Text("Cars with open eyes can drive.\nThey wake those behind them."),
        continueButton);

    protected override void OnShow()
    {
        base.OnShow();
        EventSender.Instance.SendCollectibleTutorialPopupImpressionEvent();
    }

    protected override void OnHide() => EventSender.Instance.SendCollectibleTutorialPopupClosedEvent();

    /// <summary>Out to the lane and along it, clear of its neighbours and the hedges.</summary>
    private static Moment[] Drives(int column, int place, float at) =>
        [new(at, column, FirstRow), new(at + 0.22f, column, Lane), new(at + 0.62f, place, Lane), new(at + 0.84f, place, Holder)];

    /// <summary>It hops as it opens its eyes.</summary>
    private static Moment[] Wakes(int column, float at) =>
        [new(at, column, SecondRow, IsAsleep: true), new(at + 0.12f, column, SecondRow + 0.08f, 1.1f), new(at + 0.3f, column, SecondRow)];
}
