using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How cars come along a side street. Times are seconds; offsets are those of a street on the left.</summary>
public sealed class CrossroadAnimationConfig
{
    public InLevelDigitRendererConfig Count { get; init; } = InLevelDigitRendererConfig.Default;

    /// <summary>Before the first cars come in a test of the editor.</summary>
    public float InitialAnimationDelay { get; init; } = 0.5f;

    public Vector3 BezierPathToWaitingPointOffset { get; init; } = new(-0.6f, 0, 0);

    public float ToWaitingDuration { get; init; } = 0.6f;

    /// <summary>In a wide window the way is long: then it takes longer, at this many cells a second.</summary>
    public float FastestToWaiting { get; init; } = 9;

    /// <summary>The car that it follows has left by then.</summary>
    public float ToWaitingDelay { get; init; } = 0.2f;

    public Curve ToWaitingMoveCurve { get; init; } = Curve.Smooth((0, 0), (0.75f, 0.97f), (0.88f, 1.02f), (1, 1));

    /// <summary>Into the cell from above, as all cars of the board stand.</summary>
    public Vector3 BezierPathToCellPointOffset { get; init; } = new(0, 1, 0);

    public float ToCellDuration { get; init; } = 0.42f;

    public Curve ToCellMoveCurve { get; init; } = Curve.Smooth((0, 0), (0.3f, 0.22f), (0.85f, 1.02f), (1, 1));

    /// <summary>It turns in the second half of the bend.</summary>
    public Curve ToCellRotateCurve { get; init; } = Curve.Smooth((0, 0), (0.2f, 0.03f), (0.85f, 1), (1, 1));
}
