using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// How a key hangs on its car and flies to its lock. Lengths are cells, times seconds, angles degrees. The sound belongs to these
/// times: the key rises, leaves at 0.25 s and turns in the lock at 0.95 s.
/// </summary>
public sealed class CarKeyConfig
{
    /// <summary>Over the car's corner and nearer than any roof.</summary>
    public Vector3 KeyStartOffset { get; init; } = new(0.3f, 0.3f, -0.55f);

    public Vector3 KeyStartScale { get; init; } = Vector3.One;

    public float KeyStartRotation { get; init; }

    public Vector3 UpOffset { get; init; } = new(0, 0.55f, -0.4f);

    public float UpOffsetMoveDuration { get; init; } = 0.2f;

    public Curve UpOffsetMoveCurve { get; init; } = Curve.Smooth((0, 0), (0.6f, 1.12f), (1, 1));

    public Vector3 UpScaleTarget { get; init; } = new(1.7f);

    public float UpRotationTarget { get; init; } = 25;

    public float UpStayDelay { get; init; } = 0.05f;

    /// <summary>Where the way bends: near its start and near its end.</summary>
    public Vector3 AOffset { get; init; } = new(0, 0.8f, 0);

    public Vector3 BOffset { get; init; } = new(0, -1.1f, 0);

    public float PathDuration { get; init; } = 0.6f;

    public Curve PathCurve { get; init; } = Curve.EaseInOut;

    public Vector3 MoveScaleTarget { get; init; } = new(1.2f);

    public float KeyMoveRotationTarget { get; init; } = -45;

    public float KeyTurnRotationTarget { get; init; } = -90;

    public float KeyTurnRotationDuration { get; init; } = 0.12f;

    public Curve KeyTurnRotationCurve { get; init; } = Curve.Smooth((0, 0), (0.7f, 1.1f), (1, 1));

    public float KeyScaleDownDuration { get; init; } = 0.08f;

    /// <summary>Between the tap and the moment when the curtain counts the key; touches wait as long.</summary>
    public float HandOverDelay { get; init; } = 0.1f;
}
