using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>
/// Paint: colour and, in alpha, how much of the sky the point sees. Surface: red = share of the renderer's tint, green = gloss,
/// blue = glow. Mark: place on the renderer's mark, outside of 0…1 where there is none.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public uint Paint;
    public uint Surface;
    public Vector2 Mark;
}

/// <summary>The rounded box that stands for a mesh when it throws its shadow: half its width and length, height, corner radius.</summary>
public readonly record struct Footprint(Vector2 Half, float Height, float Radius = 0.15f, Vector2 Centre = default);

/// <summary>Triangles, counter-clockwise seen from the front. Made by <see cref="MeshBuilder"/>; may be rewritten in place.</summary>
public sealed class Mesh(string name, MeshVertex[] vertices, ushort[] indices)
{
    public string Name { get; } = name;

    public MeshVertex[] Vertices { get; private set; } = vertices;

    public ushort[] Indices { get; private set; } = indices;

    public Footprint? Footprint { get; init; }

    /// <summary>Stands in while a unit has few pixels; nobody sees the difference then, but a slow machine feels it.</summary>
    public Mesh? Small { get; init; }

    /// <summary>From the object's place to the farthest point.</summary>
    public float Radius { get; private set; } = Reach(vertices);

    /// <summary>The corners of the box that it fills.</summary>
    public (Vector3 Min, Vector3 Max) Bounds { get; private set; } = Around(vertices);

    /// <summary>Grows with each rewriting, so that the window knows what to send to the graphics card again.</summary>
    public int Version { get; private set; }

    public void Rewrite(MeshVertex[] vertices, ushort[] indices)
    {
        (Vertices, Indices) = (vertices, indices);
        Radius = Reach(vertices);
        Bounds = Around(vertices);
        Version++;
    }

    private static float Reach(MeshVertex[] vertices)
    {
        float farthest = 0;
        foreach (ref readonly var vertex in vertices.AsSpan())
            farthest = MathF.Max(farthest, vertex.Position.LengthSquared());
        return MathF.Sqrt(farthest);
    }

    private static (Vector3 Min, Vector3 Max) Around(MeshVertex[] vertices)
    {
        if (vertices.Length == 0)
            return default;
        Vector3 min = vertices[0].Position, max = min;
        foreach (ref readonly var vertex in vertices.AsSpan())
            (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        return (min, max);
    }
}
