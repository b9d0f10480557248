using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>Who climbs.</summary>
public abstract class ClimbingCat : Component
{
    public bool IsRising { get; set; }

    /// <summary>As before a fall.</summary>
    public abstract void Initialize();

    /// <summary>She sees what is coming, together with <see cref="LoseHold"/>.</summary>
    public virtual void PlayCarFallStart()
    {
    }

    /// <summary>She has gone a step on.</summary>
    public virtual void PlaySkyLiftBannerIdle()
    {
    }

    /// <summary>What happens before she falls.</summary>
    public abstract Sequence LoseHold();

    /// <summary>Beside her way down, and when she lands.</summary>
    public abstract Sequence CatFallSequence(float duration);

    /// <summary>Ready to climb again.</summary>
    public abstract void Recover();
}

/// <summary>
/// The cat in her car, below a balloon. Its wheels stand at its place. All of it swings a little, and more while it rises; the cat has
/// moments of her own.
/// </summary>
public sealed class BroomStreakCatView : ClimbingCat, ILifeHook
{
    private const float BalloonY = 4.46f, SeatY = 0.9f, Shadow = 0.1f; // the car's picture ends below its wheels
    private const float SwingSeconds = 2.6f, AtRest = 1.3f, InFlight = 4;
    private const float SwellSeconds = 0.5f, Swollen = 1.12f, RopeSeconds = 0.15f, HangSeconds = 0.35f, Roll = 12;

    private readonly GameObject _swing = new GameObject("Swing").At(0, BalloonY - Shadow);
    private readonly GameObject _seat = new GameObject("Seat").At(0, SeatY - BalloonY);
    private readonly Image _balloon = Kit.Picture("events/moon/balloon");
    private readonly Image _ropes = Kit.Picture("events/moon/ropes", 1.5f);
    private readonly ClipPlayer _animator = BroomStreakCatMoments.CreateCat();
    private float _phase, _swinging = AtRest;

    /// <param name="catSize">Where all of it is small, she is larger than her car allows, or nobody sees what she does.</param>
    public BroomStreakCatView(float catSize = 1)
    {
        _animator.Object.Scaled(catSize);
        var car = Kit.HeroCar("red", 2.3f);
        _seat.Add(
            Kit.Picture("events/moon/broom", 2.9f).Object.At(0.05f, -0.42f),
            _animator.Object.At(0, 1.04f),
            car.Object.At(0, car.Size.Y / 2 - SeatY));
        new GameObject("Cat").With(this).Add(_swing.Add(_ropes.Object.At(0, 2.15f - BalloonY), _balloon.Object, _seat));
    }

    private bool HasBalloon => _balloon.Object.IsActive;

    public void OnFrame(float seconds)
    {
        _phase += seconds * MathF.Tau / SwingSeconds;
        float wanted = !HasBalloon ? 0 : IsRising ? InFlight : AtRest;
        _swinging += (wanted - _swinging) * Math.Min(1, seconds * 3);
        _swing.Transform.LocalRotation = Rotations.AroundZ(_swinging * MathF.Sin(_phase));
    }

    public override void PlayCarFallStart() => _animator.Play(BroomStreakCatMoments.FallStart);

    /// <summary>The car hops with her.</summary>
    public override void PlaySkyLiftBannerIdle()
    {
        const float Leans = -9, Hops = 0.5f;
        _animator.Play(BroomStreakCatMoments.Banner);
        Sequence.On(_seat)
            .Append(_seat.TurnTo(Leans, 0.2f).With(Ease.OutQuad))
            .Insert(0.45f, _seat.TurnTo(0, 0.2f).With(Ease.InOutSine))
            .Insert(0.6f, _seat.JumpLocalTo(_seat.Transform.LocalPosition, Hops, 0.4f))
            .Insert(1, _seat.JumpLocalTo(_seat.Transform.LocalPosition, Hops / 2, 0.3f));
    }

    /// <summary>Where a fall is only shown, again and again.</summary>
    public void PlayAreYouSureCarFallStart() => _animator.Play(BroomStreakCatMoments.Warning);

    /// <summary>The balloon swells and bursts; she hangs in the air for a moment. Ends when she has to fall.</summary>
    public override Sequence LoseHold() => Sequence.On(_swing)
        .Append(_balloon.Object.ScaleTo(Swollen, SwellSeconds).With(Ease.InQuad))
        .AppendCall(Burst)
        .Append(_ropes.SpriteRenderer.FadeTo(0, RopeSeconds))
        .AppendInterval(HangSeconds - RopeSeconds);

    /// <summary>She rolls on her way down, and lands on her wheels.</summary>
    public override Sequence CatFallSequence(float duration) => Sequence.On(_seat)
        .Append(_seat.TurnTo(-Roll, duration * 0.45f).With(Ease.OutQuad))
        .Append(_seat.TurnTo(0, duration * 0.55f).With(Ease.InQuad))
        .AppendCall(Land)
        .Append(_seat.ScaleTo(new Vector3(1.16f, 0.78f, 1), 0.1f).With(Ease.OutQuad))
        .Join(_seat.MoveLocalYTo(SeatY * 0.78f - BalloonY, 0.1f).With(Ease.OutQuad))
        .Append(_seat.ScaleTo(1, 0.3f).With(Ease.OutBack))
        .Join(_seat.MoveLocalYTo(SeatY - BalloonY, 0.3f).With(Ease.OutBack));

    /// <summary>A new balloon.</summary>
    public override void Recover()
    {
        _balloon.Object.SetActive(true);
        Sequence.On(_swing)
            .Append(_balloon.Object.ScaleTo(1, 0.5f).From(Vector3.Zero).With(Ease.OutBack))
            .Join(_ropes.SpriteRenderer.FadeTo(1, 0.2f));
    }

    public override void Initialize()
    {
        Tweens.KillAll(_swing);
        Tweens.KillAll(_seat);
        _animator.Play(BroomStreakCatMoments.Idle);
        _balloon.Object.Scaled(1).SetActive(true);
        _ropes.SpriteRenderer.Alpha = 1;
        _seat.Scaled(1).At(0, SeatY - BalloonY).Transform.LocalRotation = Quaternion.Identity;
    }

    private void Land()
    {
        _animator.Play(BroomStreakCatMoments.Landing);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.StreakKnock);
    }

    private void Burst()
    {
        _balloon.Object.SetActive(false);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorBoxBreak);
        _swing.Add(Cloud(Puff.Value), Cloud(Scraps.Value));
    }

    private static GameObject Cloud(ParticleEffect effect) =>
        new GameObject("Burst").With(new ParticleEmitter { Effect = effect, PlaysAtOnce = true, Layer = Layers.Flat });

    private static readonly Lazy<ParticleEffect> Scraps = new(() => new ParticleEffect
    {
        Sprites = [.. Enumerable.Range(1, 4).Select(i => Art.Get($"events/moon/scraps/{i}"))],
        Burst = 14,
        Life = (0.7f, 1.1f),
        Size = (0.45f, 0.7f),
        Area = new Vector2(0.8f, 0.9f),
        Speed = (3, 6),
        Drag = 0.9f,
        Gravity = new Vector2(0, -5),
        Angle = (0, 360),
        Spin = (-360, 360),
    });

    private static readonly Lazy<ParticleEffect> Puff = new(() => new ParticleEffect
    {
        Sprites = [Art.Get("car/puff")],
        Burst = 6,
        Life = (0.35f, 0.55f),
        Size = (1.1f, 1.7f),
        Area = new Vector2(0.6f, 0.7f),
        Speed = (0.5f, 1.6f),
        Angle = (0, 360),
    });
}
