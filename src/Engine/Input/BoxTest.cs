using System.Numerics;

namespace Engine.Input;

/// <summary>
/// Where a line crosses a box: the parts of it between each pair of opposite faces must overlap. The line has no beginning, so a box
/// behind the eye counts too.
/// </summary>
internal static class BoxTest
{
    /// <summary>Smaller steps along an axis count as this one, so that a line parallel to a face still gives an answer.</summary>
    private const float Epsilon = 1e-6f;

    public static bool Hits(Vector3 origin, Vector3 direction, Vector3 min, Vector3 max, out float entry)
    {
        var divisor = new Vector3(Safe(direction.X), Safe(direction.Y), Safe(direction.Z));
        var first = (min - origin) / divisor;
        var second = (max - origin) / divisor;
        var near = Vector3.Min(first, second);
        var far = Vector3.Max(first, second);

        entry = MathF.Max(near.X, near.Y);
        float exit = MathF.Min(far.X, far.Y);
        return near.X <= far.Y && near.Y <= far.X && entry <= far.Z && near.Z <= exit;

        static float Safe(float step) => MathF.Abs(step) > Epsilon ? step : Epsilon;
    }
}
