/*
 * Adds an offset to a start value, for punches, shakes, jumps and paths. OffsetTween notes the
 * start in Begin; Apply then asks the subclass for the offset at a progress and writes start plus
 * offset to the property that the Channel picks. Nothing is accumulated, so time can run either
 * way. Distance is asked for before Begin, so it relies on Read and not on Start.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Animation;

internal enum Channel
{
    Position,
    LocalPosition,
    Scale,
    Rotation,
}

/// <summary>Moves an object around the place where it was when the motion began.</summary>
internal abstract class OffsetTween(Transform transform, Channel channel, float seconds) : Tween(transform, seconds)
{
    private Quaternion _startRotation;

    protected Vector3 Start { get; private set; }

    protected abstract Vector3 Offset(float progress);

    /// <summary>
    /// Rotation gives zero, because its start is kept as a quaternion in _startRotation.
    /// </summary>
    protected Vector3 Read() => channel switch
    {
        Channel.Position => transform.Position,
        Channel.LocalPosition => transform.LocalPosition,
        Channel.Scale => transform.LocalScale,
        _ => Vector3.Zero,
    };

    private protected override void Begin()
    {
        Start = Read();
        _startRotation = transform.LocalRotation;
    }

    private protected override void Apply(float progress)
    {
        var offset = Offset(progress);
        switch (channel)
        {
            case Channel.Position:
                transform.Position = Start + offset;
                break;
            case Channel.LocalPosition:
                transform.LocalPosition = Start + offset;
                break;
            case Channel.Scale:
                transform.LocalScale = Start + offset;
                break;
            default:
                transform.LocalRotation = _startRotation * Rotations.FromEuler(offset);
                break;
        }
    }
}

/// <summary>Swings out and back like a plucked string. Without elasticity it never swings past its rest.</summary>
internal sealed class PunchTween(Transform transform, Channel channel, Vector3 punch, float seconds, int vibrato, float elasticity)
    : OffsetTween(transform, channel, seconds)
{
    /// <summary>
    /// Swings are half waves: 10 a second over 0.5 seconds gives 5. At least 1, so that a very
    /// short punch still shows.
    /// </summary>
    private readonly int _swings = Math.Max(1, (int)MathF.Round(vibrato * seconds));

    protected override Vector3 Offset(float progress)
    {
        // With 2 swings, progress 0.25 gives 1 * 0.75 outwards and 0.75 gives -1 * 0.25, which
        // elasticity then scales. Whole half waves end at rest.
        float swing = MathF.Sin(progress * _swings * MathF.PI) * (1 - progress);
        return punch * (swing < 0 ? swing * elasticity : swing);
    }
}

/// <summary>Trembles from side to side; randomness 0 keeps to one line, 90 and more leaves it altogether.</summary>
internal sealed class ShakeTween(
    Transform transform, Channel channel, Vector3 strength, float seconds, int vibrato, float randomness, bool fades, int seed)
    : OffsetTween(transform, channel, seconds)
{
    private readonly int _steps = Math.Max(2, (int)MathF.Round(vibrato * seconds));

    protected override Vector3 Offset(float progress)
    {
        float place = Math.Clamp(progress, 0, 1) * _steps;
        // At progress 1 the place equals _steps, so the step is held at the last one and part
        // becomes 1.
        int step = Math.Min((int)place, _steps - 1);
        float part = place - step;
        // Slows down at each peak: a part of 0.25 becomes 0.156, while 0.5 stays 0.5.
        return Vector3.Lerp(Peak(step), Peak(step + 1), part * part * (3 - 2 * part));
    }

    private Vector3 Peak(int step)
    {
        // Begins and ends at rest, even when nothing fades.
        if (step == 0 || step == _steps)
            return Vector3.Zero;
        float side = step % 2 == 0 ? -1 : 1;
        float force = fades ? 1 - (float)step / _steps : 1;
        float stray = Math.Clamp(randomness / 90, 0, 1);
        return strength * force * new Vector3(Axis(step, 1), Axis(step, 2), Axis(step, 3));

        // Each peak and axis has its own index: step 2 takes 7 to 9, step 3 takes 10 to 12.
        float Axis(int at, int axis) => float.Lerp(side, Noise(at * 3 + axis), stray);
    }

    // Its own little generator: looks must not use up the game's random numbers.
    private float Noise(int at)
    {
        // Depends on seed and index alone, since a peak is computed again with each update and
        // must not change in between.
        uint bits = (uint)(seed * 7919 + at) * 2654435761u;
        bits = (bits ^ (bits >> 15)) * 2246822519u;
        return (bits ^ (bits >> 13)) / (float)uint.MaxValue * 2 - 1;
    }
}

/// <summary>Hops to a place.</summary>
internal sealed class JumpTween(Transform transform, Channel channel, Vector3 to, float height, int jumps, float seconds)
    : OffsetTween(transform, channel, seconds)
{
    protected override Vector3 Offset(float progress)
    {
        // With 2 jumps, progress 0.75 gives 1.5 % 1 = 0.5, where 4 * 0.5 * 0.5 makes the full
        // height.
        float hop = progress * Math.Max(1, jumps) % 1;
        return (to - Start) * progress + new Vector3(0, 4 * height * hop * (1 - hop), 0);
    }

    /// <summary>
    /// The straight line only; the hops add nothing.
    /// </summary>
    private protected override float Distance() => Vector3.Distance(Read(), to);
}

/// <summary>Follows a path from where it is, at an even speed.</summary>
internal sealed class PathTween(Transform transform, Channel channel, Vector3[] points, PathKind kind, float seconds)
    : OffsetTween(transform, channel, seconds)
{
    private MotionPath? _path;

    protected override Vector3 Offset(float progress) => _path!.At(progress) - Start;

    private protected override void Begin()
    {
        // Must come first, because the path sets out from Start.
        base.Begin();
        _path = new MotionPath(Start, points, kind);
    }

    private protected override float Distance() => new MotionPath(Read(), points, kind).Length;
}
