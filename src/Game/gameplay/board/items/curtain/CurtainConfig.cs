using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How a curtain hangs and how it rolls up. Lengths are cells, times seconds.</summary>
public sealed class CurtainConfig
{
    public float DistanceBetweenCurtains { get; init; } = 1;

    /// <summary>From the lock's middle to the place where the key turns.</summary>
    public Vector3 KeyTargetOffset { get; init; } = new(0, -0.04f, -0.35f);

    public Vector3 ScaleTarget { get; init; } = new(1.04f, 0, 1);

    public float ScaleDuration { get; init; } = 0.32f;

    /// <summary>It sags before it flies up.</summary>
    public Curve ScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.25f, -0.08f), (1, 1));

    public float DoorTargetScale { get; init; }

    public float DoorScaleDuration { get; init; } = 0.14f;

    public Curve DoorScaleCurve { get; init; } = Curve.Smooth((0, 0), (0.35f, -0.35f), (1, 1));
}
