using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>Slides the boosters out of the window while something else asks for attention, and back.</summary>
public sealed class BoosterButtonAnimationHandler : Component, IScalable
{
    private Vector3[] _rests = [];
    private Sequence? _move;
    private ButtonAnimationDirectionKind? _away;

    /// <summary>From left to right.</summary>
    public required GameObject[] Boosters { get; init; }

    /// <summary>Lies below the boosters. Without any of them the garden is seen there.</summary>
    public required GameObject Bar { get; init; }

    public FailFlowAnimationConfig AnimationConfig { get; init; } = FailFlowAnimationConfig.Default;

    public bool IsScalable => true;

    /// <summary>A higher window would show what waits beyond its edge.</summary>
    public void Scale(Vector3 scaleRatio)
    {
        if (_away is { } direction)
            HideAtOnce(direction);
    }

    protected override void OnCreated()
    {
        _rests = Array.ConvertAll(Boosters, booster => booster.Transform.LocalPosition);
        ShowBar();
        SignalBus.Get<OnLevelStartedSignal>().Subscribe(PlayLevelEnterenceAnimation);
        SignalBus.Get<ShowBoosterButtons>().Subscribe(ShowAfterStuck);
        SignalBus.Get<ShowBoosterButtonsWithQuitDelay>().Subscribe(ShowAfterPause);
        SignalBus.Get<HideBoosterButtons>().Subscribe(HideBoosters);
        SignalBus.Get<HideBoosterButtonsWithQuitDelay>().Subscribe(HideForPause);
        SignalBus.Get<HideBoosterButtonsImmediately>().Subscribe(HideImmediately);
    }

    private void ShowBar() => Bar.SetActive(Array.Exists(Boosters, static place => place.Children.Count > 0));

    private void PlayLevelEnterenceAnimation()
    {
        ShowBar();
        ShowBoosterButtonsWithDelay(AnimationConfig.LevelIntroduceDelay);
    }

    private void ShowAfterStuck() => ShowBoosterButtonsWithDelay(AnimationConfig.LeftBooster.EnterDelay);

    private void ShowAfterPause() => ShowBoosterButtonsWithDelay(AnimationConfig.BoosterQuitShowDelay);

    private void ShowBoosterButtonsWithDelay(float delay) => Move(null, i => Boosters[i]
        .MoveLocalTo(_rests[i], AnimationConfig.BoosterLevelEnterDuration).With(AnimationConfig.LevelIntroduceAnimationCurve).After(delay));

    private void HideBoosters() => Move(AnimationConfig.BoosterButtonDirection, i => Boosters[i]
        .MoveLocalTo(Away(i, AnimationConfig.BoosterButtonDirection), ModelOf(i).EnterDuration).With(ModelOf(i).EnterEase).After(ModelOf(i).ExitDelay));

    private void HideForPause() => Move(ButtonAnimationDirectionKind.Down, i => Boosters[i]
        .MoveLocalTo(Away(i, ButtonAnimationDirectionKind.Down), ModelOf(i).EnterDuration).With(ModelOf(i).EnterEase)
        .After(AnimationConfig.BoosterQuitHideDelay));

    private void HideImmediately() => HideAtOnce(AnimationConfig.BoosterButtonDirection);

    private void HideAtOnce(ButtonAnimationDirectionKind direction)
    {
        _move?.Kill();
        _away = direction;
        for (int i = 0; i < Boosters.Length; i++)
            Boosters[i].Transform.LocalPosition = Away(i, direction);
    }

    /// <param name="away">Where to, if they leave.</param>
    private void Move(ButtonAnimationDirectionKind? away, Func<int, Tween> moveOf)
    {
        _move?.Kill();
        _away = away;
        _move = Sequence.On(Object);
        for (int i = 0; i < Boosters.Length; i++)
            _move.Insert(0, moveOf(i));
    }

    private AnimationModel ModelOf(int i) =>
        i == 0 ? AnimationConfig.LeftBooster : i == Boosters.Length - 1 ? AnimationConfig.RightBooster : AnimationConfig.MiddleBooster;

    private Vector3 Away(int i, ButtonAnimationDirectionKind direction)
    {
        if (direction == ButtonAnimationDirectionKind.Mix)
            direction = i == 0 ? ButtonAnimationDirectionKind.Left
                : i == Boosters.Length - 1 ? ButtonAnimationDirectionKind.Right
                : ButtonAnimationDirectionKind.Down;
        const float Size = PlayHud.BoosterPlaceWidth;
        return direction switch
        {
            ButtonAnimationDirectionKind.Right => _rests[i] with { X = ScreenMarkers.Right(Size) },
            ButtonAnimationDirectionKind.Left => _rests[i] with { X = -ScreenMarkers.Right(Size) },
            _ => _rests[i] with { Y = -ScreenMarkers.Top(Size) },
        };
    }
}
