using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>The coins come where the clock stood, and over the pop-ups, while there is something to spend them on.</summary>
public sealed class GameplayCoinCurrencySortOrderHandler : Component
{
    private const int AbovePopUps = 1_000_000;
    private const float Seconds = 0.3f;

    private Tween? _move;

    public required GameObject Counter { get; init; }

    public static GameObject Create(CounterView counter)
    {
        counter.Object.With(new SortingGroup { Layer = Layers.PopUp, Order = AbovePopUps }).At(0, 3);
        return new GameObject("Coins").Add(counter.Object).With(new GameplayCoinCurrencySortOrderHandler { Counter = counter });
    }

    protected override void OnCreated()
    {
        SignalBus.Get<EnableCoinCurrencySortOrderPrioritySignal>().Subscribe(Show);
        SignalBus.Get<DisableCoinCurrencySortOrderPrioritySignal>().Subscribe(Hide);
    }

    protected override void OnDestroyed()
    {
        SignalBus.Get<EnableCoinCurrencySortOrderPrioritySignal>().Unsubscribe(Show);
        SignalBus.Get<DisableCoinCurrencySortOrderPrioritySignal>().Unsubscribe(Hide);
    }

    private void Show() => Move(0, Ease.OutBack);

    private void Hide() => Move(ScreenMarkers.Top(1) - Transform.LocalPosition.Y, Ease.InQuad);

    private void Move(float y, Ease ease)
    {
        _move?.Kill();
        // A level that starts ends the tweens of the one before.
        _move = Counter.MoveLocalYTo(y, Seconds).With(ease).Lasting();
    }
}
