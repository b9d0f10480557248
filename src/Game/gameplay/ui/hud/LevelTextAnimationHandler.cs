using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>Slides the level's name and clock out over the upper edge and back.</summary>
public sealed class LevelTextAnimationHandler : Component, IScalable
{
    private const float Height = 2;

    private Vector3 _rest;
    private Tween? _move;
    private bool _isAway;

    public required GameObject LevelText { get; init; }

    public FailFlowAnimationConfig AnimationConfig { get; init; } = FailFlowAnimationConfig.Default;

    public bool IsScalable => true;

    /// <summary>A higher window would show what waits beyond its edge.</summary>
    public void Scale(Vector3 scaleRatio)
    {
        if (_isAway)
            HideAtOnce();
    }

    protected override void OnCreated()
    {
        _rest = LevelText.Transform.LocalPosition;
        SignalBus.Get<OnLevelStartedSignal>().Subscribe(ShowAtLevelStart);
        SignalBus.Get<ShowLevelTextStuck>().Subscribe(ShowAfterStuck);
        SignalBus.Get<ShowLevelTextQuit>().Subscribe(ShowAfterPause);
        SignalBus.Get<HideLevelTextStuck>().Subscribe(HideForStuck);
        SignalBus.Get<HideLevelTextQuit>().Subscribe(HideForPause);
        SignalBus.Get<HideLevelTextImmediately>().Subscribe(HideAtOnce);
    }

    private float Away => ScreenMarkers.Top(Height) - LevelText.Parent!.Transform.LocalPosition.Y;

    private void ShowAtLevelStart() => Show(AnimationConfig.LevelIntroduceDelay);

    private void ShowAfterStuck() => Show(AnimationConfig.LevelTextStuckShowDelay);

    private void ShowAfterPause() => Show(AnimationConfig.LevelTextQuitShowDelay);

    private void HideForStuck() => Hide(AnimationConfig.LevelTextStuckHideDelay);

    private void HideForPause() => Hide(AnimationConfig.LevelTextQuitHideDelay);

    private void HideAtOnce()
    {
        _move?.Kill();
        _isAway = true;
        LevelText.Transform.LocalPosition = _rest with { Y = Away };
    }

    private void Show(float delay) => Move(isAway: false, LevelText.MoveLocalTo(_rest, AnimationConfig.LevelTextShowDuration)
        .With(AnimationConfig.LevelIntroduceAnimationCurve).After(delay));

    private void Hide(float delay) => Move(isAway: true, LevelText.MoveLocalTo(_rest with { Y = Away }, AnimationConfig.LevelTextHideDuration)
        .With(Ease.OutQuad).After(delay));

    private void Move(bool isAway, Tween move)
    {
        _isAway = isAway;
        // Of two that run at once the last to end would win, whatever was asked for last.
        _move?.Kill();
        _move = move;
    }
}
