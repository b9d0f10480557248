using System.Numerics;
using Engine.Animation;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Bends a flight: its first node and the handles of the two stretches, as steps from where they belong.</summary>
public readonly record struct MagnetConfigOffsets(
    Vector3 PathFirstNodeOffset, Vector3 BezierAPointOffset, Vector3 BezierBPointOffset, Vector3 BezierCPointOffset, Vector3 BezierDPointOffset);

/// <summary>The flight to the magnet. Measures are cells; up from the board is negative z.</summary>
public sealed class MagnetMoveAnimationConfig
{
    /// <summary>The cars meet when the sound clacks.</summary>
    public float PathDuration { get; init; } = 0.74f;

    public float Speed { get; init; } = 14;

    public float MaxAdditionalDurationTotal { get; init; } = 0.12f;

    public Curve PathCurve { get; init; } = Curve.Smooth((0, 0), (0.35f, 0.16f), (1, 1));

    public float HeightOffset { get; init; } = -1.1f;

    public float YOffsetForMergePoint { get; init; } = 0.35f;

    public Curve LifeTimeScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.3f, -0.6f), (0.7f, 0.2f), (1, 1));

    public Vector3 EndScale { get; init; } = new(0.72f);

    public float TunnelSpawnScale { get; init; } = 0.55f;

    /// <summary>Out of its tunnel a car grows to its own size, before it shrinks with the others.</summary>
    public float TunnelGrowDuration { get; init; } = 0.3f;

    public float ElevatorScaleDuration { get; init; } = 0.4f;

    public Curve ElevatorScaleCurve { get; init; } = Curve.EaseInOut;

    public Vector3 LeftOffset { get; init; } = new(-0.55f, 0, 0);

    public Vector3 RightOffset { get; init; } = new(0.55f, 0, 0);

    /// <summary>Up first, then down to the magnet in a bow.</summary>
    public MagnetConfigOffsets Default { get; init; } =
        new(new(0, 0.5f, -1.3f), new(0, 0.1f, -0.8f), new(0, 0.4f, -0.2f), new(0, 0.2f, -0.5f), new(0, 1.6f, -0.6f));

    public MagnetConfigOffsets Up { get; init; } =
        new(new(0, 1.1f, -1), new(0, 0.5f, -0.2f), new(0, -0.4f, -0.2f), new(0, 0.5f, -0.4f), new(0, 1.6f, -0.6f));

    public MagnetConfigOffsets Down { get; init; } =
        new(new(0, -0.9f, -1), new(0, -0.5f, -0.2f), new(0, 0.3f, -0.2f), new(0, -0.4f, -0.4f), new(0, 1.6f, -0.6f));

    public MagnetConfigOffsets Left { get; init; } =
        new(new(-1, 0.2f, -1), new(-0.5f, 0, -0.2f), new(0.3f, 0.1f, -0.2f), new(-0.4f, 0, -0.4f), new(0, 1.6f, -0.6f));

    public MagnetConfigOffsets Right { get; init; } =
        new(new(1, 0.2f, -1), new(0.5f, 0, -0.2f), new(-0.3f, 0.1f, -0.2f), new(0.4f, 0, -0.4f), new(0, 1.6f, -0.6f));

    public Curve GlowCurve { get; init; } = Curve.EaseInOut;

    public MagnetConfigOffsets GetConfigOffsets(Direction tunnel) => tunnel switch
    {
        Direction.Up => Up,
        Direction.Down => Down,
        Direction.Left => Left,
        Direction.Right => Right,
        _ => Default,
    };
}
