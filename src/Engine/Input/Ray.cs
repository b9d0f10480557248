using System.Numerics;

namespace Engine.Input;

/// <summary>A line of sight into the world, such as the one below a finger.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

/// <summary>A box along the axes of the world.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public bool Intersects(in Ray ray) => BoxTest.Hits(ray.Origin, ray.Direction, Min, Max, out _);

    /// <summary>Around a box that stands at any angle.</summary>
    public static Bounds Around(Vector3 center, Vector3 size, in Matrix4x4 toWorld)
    {
        var middle = Vector3.Transform(center, toWorld);
        var half = size / 2;
        var reach = Vector3.Abs(new Vector3(toWorld.M11, toWorld.M12, toWorld.M13) * half.X)
            + Vector3.Abs(new Vector3(toWorld.M21, toWorld.M22, toWorld.M23) * half.Y)
            + Vector3.Abs(new Vector3(toWorld.M31, toWorld.M32, toWorld.M33) * half.Z);
        return new Bounds(middle - reach, middle + reach);
    }
}
