using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>The cat on the home button. Every few seconds she hits her broom, or looks around.</summary>
public class BroomStreakCatLobbyView : UIElement, ILifeHook
{
    private const float Width = 1.3f, Drawn = 128;
    private const float AnimationTypeInterval = 5;
    private const string BroomHitTrigger = "BroomHitTrigger", CheckAroundTrigger = "CheckAroundTrigger";

    private static readonly Clip BroomHit = new Clip("Broom hit", 0.8f)
        .Part("paw", ClipValue.Turn, Curve.Smooth((0, 0), (0.2f, 125), (0.28f, 20), (0.5f, 0)))
        .Part("head", ClipValue.Turn, Curve.Smooth((0, 0), (0.2f, 6), (0.3f, -7), (0.7f, 0)))
        .Part("Sitting", ClipValue.Y, Curve.Smooth((0.26f, 0), (0.42f, 0.16f), (0.6f, 0), (0.68f, 0.04f), (0.78f, 0)))
        .At(0.28f, "Hit");

    private static readonly Clip CheckAround = new Clip("Check around", 2.25f)
        .Part("head", ClipValue.Turn, Curve.Smooth((0, 0), (0.25f, 8), (0.75f, 8), (1, -8), (1.5f, -8), (1.75f, 0)))
        .Part("eyes", ClipValue.X, Curve.Smooth((0, 0), (0.25f, -0.04f), (0.75f, -0.04f), (1, 0.04f), (1.5f, 0.04f), (1.75f, 0)));

    private readonly ClipPlayer _animator = new ClipPlayer(BroomHit, CheckAround).On(BroomHitTrigger, BroomHit.Name).On(CheckAroundTrigger, CheckAround.Name);
    private readonly GameObject _broom;
    private readonly Vector3 _broomPlace;
    private float _timeSinceLastAction;
    private int _currentAnimationIndex;

    public BroomStreakCatLobbyView()
    {
        new GameObject("Cat").With(_animator).Add(this);
        _broom = Part("broom", 76, 106);
        _broomPlace = _broom.Transform.LocalPosition;
        var sitting = new GameObject("Sitting");
        Object.Add(sitting);
        Part("tail", 64, 64, sitting);
        Part("body", 64, 64, sitting);
        Part("paw", 97, 71, sitting);
        Part("eyes", 64, 70, Part("head", 64, 70, sitting));
        _animator.Reached += _ => AnimEvent();
    }

    public override Vector2 Size => new(Width);

    public void OnFrame(float seconds)
    {
        _timeSinceLastAction += seconds;
        if (_timeSinceLastAction < AnimationTypeInterval)
            return;
        _timeSinceLastAction = 0;
        _animator.Trigger(_currentAnimationIndex++ % 2 == 0 ? BroomHitTrigger : CheckAroundTrigger);
    }

    protected override void OnDisabled()
    {
        Tweens.KillAll(_broom);
        if (_animator.Current is { } motion)
            _animator.Show(motion, at: 0);
    }

    /// <summary>Her paw has met the broom: it turns once under her, hops twice and lies still.</summary>
    private void AnimEvent()
    {
        Tweens.KillAll(_broom);
        Sequence.On(_broom)
            .Append(_broom.TurnBy(-360, 0.5f).With(Ease.OutQuad))
            .Join(_broom.JumpLocalTo(_broomPlace, 0.12f, 0.3f))
            .Insert(0.3f, _broom.JumpLocalTo(_broomPlace, 0.06f, 0.2f))
            .OnKill(() => _broom.At(_broomPlace.X, _broomPlace.Y).Transform.LocalRotation = Quaternion.Identity);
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
