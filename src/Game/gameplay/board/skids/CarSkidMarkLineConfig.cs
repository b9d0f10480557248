using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

public enum SkidMarkLengthType
{
    Null = 0,
    Short = 1,
    Long = 2,
}

/// <summary>One kind of turn and its track: places from the end of the turn back to its start, seen from the car that begins it.</summary>
public sealed record SkidType(SkidMarkLengthType LengthType, SkidMarkSumDirection Direction, Vector3[] Track);

/// <summary>How tyre marks look. Times are seconds, measures are cells.</summary>
public sealed class CarSkidMarkLineConfig
{
    private const int Steps = 12;

    public IReadOnlyList<SkidType> SkidTypes { get; init; } =
    [
        .. Turns(SkidMarkLengthType.Short, 0.5f),
        .. Turns(SkidMarkLengthType.Long, 0.7f),
    ];

    /// <summary>More turns of one kind at once leave no marks.</summary>
    public int PoolSizeForOneTypeSkid { get; init; } = 3;

    public float ProgressDuration { get; init; } = 0.14f;
    public float FadeDelay { get; init; } = 0.7f;
    public float FadeOutDuration { get; init; } = 0.6f;
    public float RandomOffsetX { get; init; } = 0.03f;
    public float RandomOffsetY { get; init; } = 0.03f;

    public bool UseLongLines { get; init; }

    /// <summary>Cars that are faster leave long marks.</summary>
    public float VelocityMidPoint { get; init; } = 9;

    /// <summary>From wheel to wheel.</summary>
    public float TrackWidth { get; init; } = 0.5f;

    /// <summary>Thin where the turn begins and ends.</summary>
    public Func<float, float> SkidLineWidth { get; init; } = static t => 0.03f + 0.07f * MathF.Sqrt(4 * t * (1 - t));

    public Gradient SkidLineGradient { get; init; } = new((0, Color.Hex(0x3A1F52).WithAlpha(0.14f)), (1, Color.Hex(0x3A1F52).WithAlpha(0.32f)));

    private static IEnumerable<SkidType> Turns(SkidMarkLengthType length, float radius)
    {
        var (up, down, left, right) = (Vector3.UnitY, -Vector3.UnitY, -Vector3.UnitX, Vector3.UnitX);
        return
        [
            new(length, SkidMarkSumDirection.UpRight, Arc(up, right, radius)),
            new(length, SkidMarkSumDirection.UpLeft, Arc(up, left, radius)),
            new(length, SkidMarkSumDirection.DownRight, Arc(down, right, radius)),
            new(length, SkidMarkSumDirection.DownLeft, Arc(down, left, radius)),
            new(length, SkidMarkSumDirection.RightDown, Arc(right, down, radius)),
            new(length, SkidMarkSumDirection.RightUp, Arc(right, up, radius)),
            new(length, SkidMarkSumDirection.LeftDown, Arc(left, down, radius)),
            new(length, SkidMarkSumDirection.LeftUp, Arc(left, up, radius)),
        ];
    }

    private static Vector3[] Arc(Vector3 from, Vector3 to, float radius)
    {
        var track = new Vector3[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (Steps - i) / Steps);
            track[i] = radius * (from * sin + to * (1 - cos));
        }

        return track;
    }
}
