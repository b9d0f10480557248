using System.Numerics;

namespace Engine.Animation;

public enum PathKind
{
    /// <summary>A smooth line through all points.</summary>
    CatmullRom,

    /// <summary>The points come in threes: the end of a stretch, the handle near its start, the handle near its end.</summary>
    CubicBezier,
}

/// <summary>A curved way through space, measured so that it can be followed at an even speed.</summary>
public sealed class MotionPath
{
    private const int Resolution = 10;

    private readonly Vector3 _start;
    private readonly Vector3[] _points;
    private readonly PathKind _kind;
    private readonly int _stretches;
    private readonly float[] _lengths;

    public MotionPath(Vector3 start, Vector3[] points, PathKind kind = PathKind.CatmullRom)
    {
        if (points.Length == 0 || kind == PathKind.CubicBezier && points.Length % 3 != 0)
            throw new ArgumentException("A path needs a point; a Bézier path needs three for each stretch.", nameof(points));
        _start = start;
        _points = points;
        _kind = kind;
        _stretches = kind == PathKind.CubicBezier ? points.Length / 3 : points.Length;
        _lengths = new float[_stretches * Resolution + 1];
        var last = start;
        for (int i = 1; i < _lengths.Length; i++)
        {
            var next = Along((float)i / Resolution);
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(last, next);
            last = next;
        }
    }

    public float Length => _lengths[^1];

    /// <summary>The point after a part (0…1) of the whole length.</summary>
    public Vector3 At(float part)
    {
        if (part <= 0)
            return _start;
        if (part >= 1)
            return Along(_stretches);
        float way = part * Length;
        int next = Array.BinarySearch(_lengths, way);
        if (next < 0)
            next = ~next;
        if (next == 0)
            return _start;
        float step = _lengths[next] - _lengths[next - 1];
        return Along((next - 1 + (step > 0 ? (way - _lengths[next - 1]) / step : 0)) / Resolution);
    }

    private Vector3 Along(float place)
    {
        int stretch = Math.Min((int)place, _stretches - 1);
        float t = place - stretch;
        if (_kind == PathKind.CubicBezier)
        {
            var (end, a, b) = (_points[3 * stretch], _points[3 * stretch + 1], _points[3 * stretch + 2]);
            var from = stretch == 0 ? _start : _points[3 * stretch - 3];
            float rest = 1 - t;
            return rest * rest * rest * from + 3 * rest * rest * t * a + 3 * rest * t * t * b + t * t * t * end;
        }

        var (p1, p2) = (Point(stretch), Point(stretch + 1));
        var p0 = stretch > 0 ? Point(stretch - 1) : 2 * p1 - p2;
        var p3 = stretch + 2 <= _stretches ? Point(stretch + 2) : 2 * p2 - p1;
        return 0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);
    }

    private Vector3 Point(int index) => index == 0 ? _start : _points[index - 1];
}
