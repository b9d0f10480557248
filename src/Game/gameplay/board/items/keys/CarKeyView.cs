/*
 * Hangs a key on a car in the paint of its number and later flies it to a lock. ResetKeyView has
 * to come first: it sets the picture, the trail's colour and the pose from which the flight
 * starts. PlayCarKeyMoveToCurtainLock then takes the key off the car and builds one sequence, kept
 * in _flight, whose end or kill leads to Dispose. Dispose hides the key under root and reports it
 * as free, and Initialize shows it again for its next use.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A key: it hangs on its car until that drives off, and then flies to its lock.</summary>
public sealed class CarKeyView(GameObject root, CarKeyConfig config) : BasicView
{
    private const float Size = 0.5f, GlowSize = 0.75f;

    /// <summary>
    /// Shared by all keys, so it stays white; ResetKeyView puts the colour of a key on that key's
    /// own emitter.
    /// </summary>
    private static readonly ParticleEffect Sparkle = new()
    {
        Sprites = [Art.Get("board/bead")],
        Rate = 45,
        Life = (0.25f, 0.45f),
        Size = (0.12f, 0.24f),
        Speed = (0.1f, 0.6f),
        Growth = static t => 1 - t,
        Colors = Gradient.White,
    };

    private readonly SpriteRenderer _picture = new() { Size = new Vector2(Size), Layer = Layers.Board, Order = 3 };
    private readonly SpriteRenderer _glow = new() { Sprite = Art.Get("icons/key-glow"), Size = new Vector2(GlowSize), Layer = Layers.Board, Order = 2 };
    private readonly ParticleEmitter _trail = new() { Effect = Sparkle, Layer = Layers.Board, Order = 2 };
    private Sequence? _flight;

    public override int Id { get; set; }

    /// <param name="root">Where it flies and waits.</param>
    public static GameObject New(GameObject root, CarKeyConfig config)
    {
        var key = new CarKeyView(root, config);
        return new GameObject("Key").With(key).With(key._picture).With(key._glow).With(key._trail);
    }

    public override void Initialize() => Object.SetActive(true);

    /// <summary>Hangs the key on a car.</summary>
    public void ResetKeyView(Transform car, int keyId)
    {
        // Numbers start at 1, because KeyPaints looks up index keyId - 1: key 1 is orange, and 0
        // would throw.
        var paint = KeyPaints.Of(keyId);
        _picture.Sprite = Art.Get($"icons/key-{paint.Name}");
        _trail.Color = paint.Light;
        // An earlier flight has hidden the glow, and a reused key needs it back.
        _glow.IsVisible = true;
        Object.SetParent(car.Object);
        Transform.LocalPosition = config.KeyStartOffset;
        Transform.LocalRotation = Rotations.AroundZ(config.KeyStartRotation);
        Transform.LocalScale = config.KeyStartScale;
    }

    /// <summary>How long the flight takes.</summary>
    public float CalculateDelay() =>
        config.UpOffsetMoveDuration + config.UpStayDelay + config.PathDuration + config.KeyTurnRotationDuration + config.KeyScaleDownDuration;

    /// <summary>Leaves the car and goes back to its pool by itself, also when the flight is cut short.</summary>
    public Tween PlayCarKeyMoveToCurtainLock(Vector3 target, IParticleService? particles)
    {
        // Off the car before the flight, or the car driving away would carry the key along.
        Object.SetParent(root);
        _glow.IsVisible = false;
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.CurtainOpenSound);
        float leaves = config.UpOffsetMoveDuration + config.UpStayDelay;
        // The path starts from this same point, so the rise and the flight join without a jump.
        var above = Transform.Position + config.UpOffset;
        // With the default times the key has risen at 0.2 s, leaves at 0.25 s, arrives at 0.85 s,
        // has turned at 0.97 s and is gone at 1.05 s. CalculateDelay adds up the same five times
        // for the curtain, so a step changed here must be changed there too.
        return _flight = Sequence.On(Object)
            .Append(Object.MoveTo(above, config.UpOffsetMoveDuration).With(config.UpOffsetMoveCurve))
            .Join(Object.ScaleTo(config.UpScaleTarget, config.UpOffsetMoveDuration).With(config.UpOffsetMoveCurve))
            .Join(Object.TurnTo(config.UpRotationTarget, config.UpOffsetMoveDuration).With(config.UpOffsetMoveCurve))
            .InsertCall(config.UpOffsetMoveDuration, Burst)
            .InsertCall(config.UpOffsetMoveDuration, _trail.Play)
            .Insert(leaves, Object.FollowPath(
                BezierUtils.Get2NodeBezierControlPointsXYZConfigurable(above, target, config.AOffset, config.BOffset), config.PathDuration,
                PathKind.CubicBezier)
                .With(config.PathCurve))
            .Join(Object.TurnTo(config.KeyMoveRotationTarget, config.PathDuration).With(config.PathCurve))
            .Join(Object.ScaleTo(config.MoveScaleTarget, config.PathDuration).With(config.PathCurve))
            .AppendCall(_trail.Stop)
            .Append(Object.TurnBy(config.KeyTurnRotationTarget, config.KeyTurnRotationDuration).With(config.KeyTurnRotationCurve))
            .AppendCall(Burst)
            .Append(Object.ScaleTo(0, config.KeyScaleDownDuration))
            .OnComplete(Dispose).OnKill(Dispose);

        // Reads the position at each call: first above the car, then at the lock.
        void Burst() => particles?.PlayAvailableParticleTypeAt(ParticleType.KeySparks, Transform.Position, _trail.Color);
    }

    public override void Dispose()
    {
        _flight?.Kill();
        _flight = null;
        _trail.StopAndClear();
        Object.SetParent(root);
        Object.SetActive(false);
        // Comes last, so that the key is already hidden and off its car when it is reported free.
        RaiseRecycleEnd();
    }

    protected override void OnCreated() => SignalBus.Get<LevelLoseSignal>().Subscribe(OnLevelFail);

    /// <summary>There is nothing left to open.</summary>
    private void OnLevelFail() => Dispose();
}
