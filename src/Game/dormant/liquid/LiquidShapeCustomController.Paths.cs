using System.Numerics;

namespace BakedFluid;

/// <summary>Steps around an outline, and ways along it.</summary>
public sealed partial class LiquidShapeCustomController
{
    public static int NextIndex(int index, int count) => Mod(index + 1, count);

    public static int PreviousIndex(int index, int count) => Mod(index - 1, count);

    /// <summary>Never negative.</summary>
    public static int Mod(int x, int m) => (x % m + m) % m;

    public static float EaseOutQuad(float x) => 1 - (1 - x) * (1 - x);

    /// <param name="path">Its parts count alike, however long they are.</param>
    /// <param name="ratio">From 0 to 1.</param>
    public static Vector2 InterpolatePath(IReadOnlyList<Vector2>? path, float ratio)
    {
        if (path is not { Count: > 0 })
            throw new ArgumentException("Path cannot be null or empty.", nameof(path));
        float along = Math.Clamp(ratio, 0, 1) * (path.Count - 1);
        int part = Math.Max(0, Math.Min((int)along, path.Count - 2));
        return Vector2.Lerp(path[part], path[Math.Min(part + 1, path.Count - 1)], along - part);
    }
}
