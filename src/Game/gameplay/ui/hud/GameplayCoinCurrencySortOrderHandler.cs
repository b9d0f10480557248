using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>
/// The coins come where the clock stood, and over the pop-ups, while there is something to spend them on. They make way for a pop-up as
/// large as the window.
/// </summary>
public sealed class GameplayCoinCurrencySortOrderHandler : Component, IScalable
{
    private const int AbovePopUps = 1_000_000;
    private const float Seconds = 0.3f;

    private Tween? _move;
    private bool _isAway = true;
    private bool _isWanted;
    private int _covers;

    public required GameObject Counter { get; init; }

    public static GameObject Create(CounterView counter)
    {
        counter.Object.With(new SortingGroup { Layer = Layers.PopUp, Order = AbovePopUps, StandsAlone = true });
        return new GameObject("Coins").Add(counter.Object).With(new GameplayCoinCurrencySortOrderHandler { Counter = counter });
    }

    public bool IsScalable => true;

    public void Scale(Vector3 scaleRatio)
    {
        if (!_isAway)
            return;
        _move?.Kill();
        Counter.Transform.LocalPosition = new Vector3(0, Away, 0);
    }

    protected override void OnCreated()
    {
        SignalBus.Get<EnableCoinCurrencySortOrderPrioritySignal>().Subscribe(Show);
        SignalBus.Get<DisableCoinCurrencySortOrderPrioritySignal>().Subscribe(Hide);
        SignalBus.Get<ScreenIsCoveredSignal>().Subscribe(MakeWay);
    }

    private float Away => ScreenMarkers.Top(1) - Transform.LocalPosition.Y;

    /// <summary>A clock that stands at 0:00 is to be seen first.</summary>
    private void Show()
    {
        _isWanted = true;
        ComeOrGo(ContextsContainer.Get<ILevelManager>().LevelState == LevelState.Stuck ? FailFlowAnimationConfig.Default.StuckReaction : 0);
    }

    private void Hide()
    {
        _isWanted = false;
        ComeOrGo();
    }

    /// <summary>One that was opened at home, before the play screen was there, is only heard to close.</summary>
    private void MakeWay(bool isCovered)
    {
        _covers = Math.Max(0, _covers + (isCovered ? 1 : -1));
        if (_isWanted)
            ComeOrGo();
    }

    private void ComeOrGo(float delay = 0)
    {
        if (_isWanted && _covers == 0)
            Move(isAway: false, 0, Ease.OutBack, delay);
        else
            Move(isAway: true, Away, Ease.InQuad, 0);
    }

    private void Move(bool isAway, float y, Ease ease, float delay)
    {
        _isAway = isAway;
        _move?.Kill();
        // A level that starts ends the tweens of the one before.
        _move = Counter.MoveLocalYTo(y, Seconds).With(ease).After(delay).Lasting();
    }
}
