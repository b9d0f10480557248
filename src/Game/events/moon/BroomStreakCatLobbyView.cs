using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>The cat on the home button. Every few seconds she hits her broom, or looks around.</summary>
public sealed class BroomStreakCatLobbyView : UIElement, ILifeHook
{
    private const float Width = 1.3f, Drawn = 128;
    private const float AnimationTypeInterval = 5;

    private readonly GameObject _broom, _head, _eyes;
    private float _timeSinceLastAction;
    private int _currentAnimationIndex;

    public BroomStreakCatLobbyView()
    {
        new GameObject("Cat").Add(this);
        _broom = Part("broom", 76, 106);
        Part("tail", 64, 64);
        Part("body", 64, 64);
        _head = Part("head", 64, 70);
        _eyes = Part("eyes", 64, 70, _head);
    }

    public override Vector2 Size => new(Width);

    public void OnFrame(float seconds)
    {
        _timeSinceLastAction += seconds;
        if (_timeSinceLastAction < AnimationTypeInterval)
            return;
        _timeSinceLastAction = 0;
        if (_currentAnimationIndex++ % 2 == 0)
            HitBroom();
        else
            LookAround();
    }

    protected override void OnDisabled()
    {
        foreach (var part in (GameObject[])[_broom, _head, _eyes])
        {
            Tweens.KillAll(part);
            part.Transform.LocalRotation = Quaternion.Identity;
        }
    }

    /// <summary>It turns once, hops twice and lies still.</summary>
    private void HitBroom()
    {
        var rest = _broom.Transform.LocalPosition;
        Sequence.On(_broom)
            .Append(_broom.TurnBy(360, 0.5f).With(Ease.OutQuad))
            .Join(_broom.JumpLocalTo(rest, 0.22f, 0.3f))
            .Insert(0.3f, _broom.JumpLocalTo(rest, 0.09f, 0.2f))
            .OnKill(() => _broom.Transform.LocalPosition = rest);
    }

    private void LookAround()
    {
        const float Turn = 8, Slide = 0.04f, Seconds = 0.25f, Looks = 0.6f;
        var rest = _eyes.Transform.LocalPosition;
        var motion = Sequence.On(_head);
        foreach (int side in (int[])[-1, 1, 0])
            motion.Append(_head.TurnTo(-side * Turn, Seconds).With(Ease.InOutSine))
                .Join(_eyes.MoveLocalXTo(rest.X + side * Slide, Seconds).With(Ease.InOutSine))
                .AppendInterval(Looks);
        motion.OnKill(() => _eyes.Transform.LocalPosition = rest);
    }

    /// <summary>A part of the drawing that turns about a point of it.</summary>
    private GameObject Part(string name, float x, float y, GameObject? above = null)
    {
        const float Scale = Width / Drawn;
        var point = new Vector2(x - Drawn / 2, Drawn / 2 - y) * Scale;
        var from = above?.Transform.LocalPosition ?? default;
        var picture = Kit.Picture("events/moon/home-cat/" + name);
        picture.SpriteRenderer.Size = picture.Size * (Width * 100 / Drawn);
        var part = new GameObject(name).At(point.X - from.X, point.Y - from.Y).Add(picture.Object.At(-point.X, -point.Y));
        (above ?? Object).Add(part);
        return part;
    }
}
