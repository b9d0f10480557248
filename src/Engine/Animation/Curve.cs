namespace Engine.Animation;

/// <summary>A point of a curve; the slopes say how it arrives and how it leaves.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>
/// An authored curve through keys. Its times may lie anywhere; before the first and after the last key it goes on along their
/// outer slopes if it is <see cref="Extended"/>, otherwise it holds their values.
/// </summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;
    private bool _isExtended;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        if (keys.Length == 0)
            throw new ArgumentException("A curve needs a key.", nameof(keys));
        _keys = keys.ToArray();
        Array.Sort(_keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public static Curve Linear { get; } = Lines((0, 0), (1, 1)).Extended();

    public static Curve EaseInOut { get; } = Smooth((0, 0), (1, 1));

    /// <summary>Seconds from the first to the last key.</summary>
    public float End => _keys[^1].Time;

    /// <summary>Flows through the points without a corner and rests flat at both ends and at every peak.</summary>
    public static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            float slope = 0;
            if (i > 0 && i < points.Length - 1)
            {
                float before = Slope(points[i - 1], points[i]);
                float after = Slope(points[i], points[i + 1]);
                // The harmonic mean never overshoots a point.
                if (before * after > 0)
                    slope = 2 * before * after / (before + after);
            }

            keys[i] = new CurveKey(points[i].Time, points[i].Value, slope, slope);
        }

        return new Curve(keys);
    }

    /// <summary>Straight from point to point.</summary>
    public static Curve Lines(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            float before = i > 0 ? Slope(points[i - 1], points[i]) : points.Length > 1 ? Slope(points[0], points[1]) : 0;
            float after = i < points.Length - 1 ? Slope(points[i], points[i + 1]) : before;
            keys[i] = new CurveKey(points[i].Time, points[i].Value, before, after);
        }

        return new Curve(keys);
    }

    /// <summary>The same curve, going on along its outer slopes instead of holding its ends.</summary>
    public Curve Extended() => new(_keys) { _isExtended = true };

    public float At(float time)
    {
        var first = _keys[0];
        if (time <= first.Time)
            return _isExtended ? first.Value + (time - first.Time) * first.SlopeIn : first.Value;
        var last = _keys[^1];
        if (time >= last.Time)
            return _isExtended ? last.Value + (time - last.Time) * last.SlopeOut : last.Value;

        int next = 1;
        while (_keys[next].Time < time)
            next++;
        return Between(_keys[next - 1], _keys[next], time);
    }

    private static float Between(in CurveKey a, in CurveKey b, float time)
    {
        float length = b.Time - a.Time;
        float t = (time - a.Time) / length;
        float square = t * t, cube = square * t;
        return (2 * cube - 3 * square + 1) * a.Value
            + (cube - 2 * square + t) * length * a.SlopeOut
            + (3 * square - 2 * cube) * b.Value
            + (cube - square) * length * b.SlopeIn;
    }

    private static float Slope((float Time, float Value) a, (float Time, float Value) b) =>
        b.Time == a.Time ? 0 : (b.Value - a.Value) / (b.Time - a.Time);
}
