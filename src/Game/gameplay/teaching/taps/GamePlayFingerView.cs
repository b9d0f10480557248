using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>A finger that taps a place again and again.</summary>
public sealed class GamePlayFingerView : Component
{
    private const string Idle = "Idle", Click = "Click";
    private const float SpawnScale = 0.25f, SpawnSeconds = 0.4f;
    private const float ClickSeconds = 0.9f;
    private const float HandSize = 2.2f;

    /// <summary>How far the hand draws back between two taps.</summary>
    private const float Away = 0.14f;

    /// <summary>From the fingertip to the middle of the hand.</summary>
    private static readonly Vector2 HandFromTip = new(0.7f, -0.88f);

    private Tween? _spawn;

    public required ClipPlayer Animator { get; init; }

    /// <summary>Spreads from the place that is touched.</summary>
    public required SpriteRenderer Highlighter { get; init; }

    public static GamePlayFingerView Create(int layer)
    {
        var ripple = Kit.Picture("board/ring", 1.9f);
        ripple.SpriteRenderer.Color = Color.Hex(0xFFF0A0, 0);
        var animator = new ClipPlayer(
            new Clip(Idle, 0).Part("Hand", ClipValue.X, Curve.Lines((0, Away))).Part("Hand", ClipValue.Y, Curve.Lines((0, -Away))),
            new Clip(Click, ClickSeconds).Looping()
                .Part("Hand", ClipValue.X, Press(Away)).Part("Hand", ClipValue.Y, Press(-Away))
                .Part("Ripple", ClipValue.Scale, Curve.Smooth((0.25f, 0.3f), (0.75f, 1)))
                .Part("Ripple", Curve.Lines((0.24f, 0), (0.25f, 0.95f), (0.75f, 0)), (_, alpha) => ripple.SpriteRenderer.Alpha = alpha));
        var finger = new GamePlayFingerView { Animator = animator, Highlighter = ripple.SpriteRenderer };
        new GameObject("Finger").With(finger).With(animator).With(new SortingGroup { Layer = layer }).Add(
            new GameObject("Ripple").With(ripple),
            new GameObject("Hand").Add(new GameObject("Glove").At(HandFromTip.X, HandFromTip.Y).With(Kit.Icon("icons/finger", HandSize))))
            .SetActive(false);
        return finger;
    }

    /// <summary>Pops up where it is, and taps.</summary>
    public void PlaySpawnAndClickAnimation()
    {
        Hide();
        Object.SetActive(true);
        _spawn = Object.ScaleTo(1, SpawnSeconds).From(new Vector3(SpawnScale)).With(Ease.OutBack).OnComplete(PlayClickAnimation);
    }

    public void PlaySpawnAndClickAnimation(Vector3 position)
    {
        Transform.Position = position;
        PlaySpawnAndClickAnimation();
    }

    public void PlayClickAnimation()
    {
        _spawn?.Kill();
        Object.SetActive(true);
        Animator.Play(Click);
    }

    public void PlayClickAnimation(Vector3 position)
    {
        Transform.Position = position;
        PlayClickAnimation();
    }

    public void Hide()
    {
        _spawn?.Kill();
        Animator.Play(Idle);
        Highlighter.Alpha = 0;
        Object.SetActive(false);
    }

    private static Curve Press(float away) => Curve.Smooth((0, away), (0.25f, 0), (0.35f, 0), (0.6f, away), (ClickSeconds, away));
}
