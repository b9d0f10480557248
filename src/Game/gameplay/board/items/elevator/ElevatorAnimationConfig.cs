using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How a lift works. Times are seconds, sizes are cells; its sound arrives with the platform, at 0.74 s.</summary>
public sealed class ElevatorAnimationConfig
{
    /// <summary>How far the frame reaches over the block.</summary>
    public float BorderWidth { get; init; } = 0.12f;

    public float DoorOpenDuration { get; init; } = 0.22f;

    public Curve DoorMoveCurve { get; init; } = Curve.Smooth((0, 0), (0.6f, 0.75f), (1, 1));

    /// <summary>Nothing is seen in the shaft before the doors are nearly open.</summary>
    public float ElevatorDelay { get; init; } = 0.16f;

    public float ElevatorDuration { get; init; } = 0.58f;

    public Curve ElevatorMoveCurve { get; init; } = Curve.Smooth((0, 0), (0.7f, 0.9f), (1, 1));

    /// <summary>How small all is down there. Deep below the painted ground it would be seen beyond the shaft, so distance is made of size.</summary>
    public float ElevatorBelowScale { get; init; } = 0.6f;

    /// <summary>How soon a car that leaves on its way up is up: while it winds up.</summary>
    public float HurryDuration { get; init; } = 0.12f;

    public float JumpOffset { get; init; } = 0.16f;

    public float JumpDuration { get; init; } = 0.2f;

    /// <summary>A box rattles when it has landed, in degrees.</summary>
    public Vector3 ShakeStrengthBox { get; init; } = new(0, 0, 9);

    public float ShakeDurationBox { get; init; } = 0.35f;

    public int ShakeVibratoBox { get; init; } = 16;

    /// <summary>After the landing of a last layer: the ground that came up with it gives way to the board's own.</summary>
    public float LastLayerGroundFadeDelay { get; init; } = 0.1f;

    public float LastLayerFadeDuration { get; init; } = 0.35f;
}
