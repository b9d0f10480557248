using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>How a surface answers light. Tint: how much of the renderer's colour it takes; glow: how much it shines by itself.</summary>
public readonly record struct Surface(Color Color, float Tint = 0, float Gloss = 0.2f, float Glow = 0);

/// <summary>
/// Builds meshes out of rings of points. Builder space: x right, y forward, z up. Each call makes one smooth surface, so a hard edge is
/// the border of two calls. Rings run counter-clockwise seen from above, upwards or inwards; turned round, a surface can't be seen.
/// </summary>
public sealed partial class MeshBuilder
{
    private readonly List<MeshVertex> _vertices = [];
    private readonly List<int> _indices = [];

    /// <summary>Bends every new point; applied before the light is computed.</summary>
    public Func<Vector3, Vector3>? Warp { get; set; }

    /// <summary>Colours points by where they are (before the warp).</summary>
    public Func<Vector3, Color, Color>? Shade { get; set; }

    /// <summary>Where new points lie on the renderer's mark, from 0 to 1 rightwards and down; null: they carry none.</summary>
    public Func<Vector3, Vector2>? Mark { get; set; }

    /// <summary>Joins equally long rings into a skin.</summary>
    /// <param name="cap">Closes the last ring with a fan whose middle lies that much higher than the ring.</param>
    public void Loft(in Surface surface, IReadOnlyList<Vector3[]> rings, float? cap = null, bool isClosed = true)
    {
        int first = _vertices.Count, width = rings[0].Length;
        foreach (var ring in rings)
            foreach (var point in ring)
                Add(point, surface);
        int columns = isClosed ? width : width - 1;
        for (int row = 0; row + 1 < rings.Count; row++)
            for (int i = 0; i < columns; i++)
            {
                int a = first + row * width + i, b = first + row * width + (i + 1) % width;
                _indices.AddRange([a, b, b + width, a, b + width, a + width]);
            }

        if (cap is { } lift)
        {
            var last = rings[^1];
            Add(Middle(last) + Vector3.UnitZ * lift, surface);
            AddFan(first + (rings.Count - 1) * width, width);
        }

        SmoothNormals(first);
    }

    /// <summary>A convex flat plate given by its outline, lifted off what is below it along its normal.</summary>
    public void Plate(in Surface surface, ReadOnlySpan<Vector3> outline, float lift = 0)
    {
        int first = _vertices.Count;
        var middle = Middle(outline);
        var normal = Vector3.Normalize(Vector3.Cross(outline[0] - middle, outline[outline.Length / 4] - middle)) * lift;
        foreach (var point in outline)
            Add(point + normal, surface);
        Add(middle + normal, surface);
        AddFan(first, outline.Length);
        SmoothNormals(first);
    }

    /// <summary>Turns all that is there by half a turn, to look the other way.</summary>
    public MeshBuilder TurnBack()
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(_vertices))
        {
            vertex.Position *= new Vector3(-1, -1, 1);
            vertex.Normal *= new Vector3(-1, -1, 1);
        }

        return this;
    }

    /// <param name="scale">From the builder's units to those of the world.</param>
    /// <param name="small">The same thing with fewer triangles.</param>
    public Mesh Build(string name, Footprint? footprint = null, float scale = 1, Mesh? small = null)
    {
        if (_vertices.Count > ushort.MaxValue)
            throw new InvalidOperationException($"The mesh \"{name}\" has {_vertices.Count} points, more than 65,535.");
        var vertices = _vertices.ToArray();
        // The world counts depth away from the viewer.
        foreach (ref var vertex in vertices.AsSpan())
        {
            vertex.Position *= new Vector3(scale, scale, -scale);
            vertex.Normal.Z = -vertex.Normal.Z;
        }

        return new Mesh(name, vertices, [.. _indices.Select(i => (ushort)i)]) { Footprint = footprint, Small = small };
    }

    private static Vector3 Middle(ReadOnlySpan<Vector3> points)
    {
        var sum = Vector3.Zero;
        foreach (var point in points)
            sum += point;
        return sum / points.Length;
    }

    private void Add(Vector3 point, in Surface surface) => _vertices.Add(new MeshVertex
    {
        Position = Warp?.Invoke(point) ?? point,
        Paint = (Shade?.Invoke(point, surface.Color) ?? surface.Color).Pack(),
        Surface = new Color(surface.Tint, surface.Gloss, surface.Glow).Pack(),
        Mark = Mark?.Invoke(point) ?? new Vector2(-1),
    });

    /// <summary>Closes a ring around the point that was added last.</summary>
    private void AddFan(int ring, int width)
    {
        for (int i = 0; i < width; i++)
            _indices.AddRange([ring + i, ring + (i + 1) % width, _vertices.Count - 1]);
    }

    private void SmoothNormals(int first)
    {
        var vertices = CollectionsMarshal.AsSpan(_vertices);
        int start = _indices.Count;
        while (start > 0 && _indices[start - 3] >= first)
            start -= 3;
        for (int i = start; i < _indices.Count; i += 3)
        {
            ref var a = ref vertices[_indices[i]];
            ref var b = ref vertices[_indices[i + 1]];
            ref var c = ref vertices[_indices[i + 2]];
            var area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            a.Normal += area;
            b.Normal += area;
            c.Normal += area;
        }

        foreach (ref var vertex in vertices[first..])
            if (vertex.Normal != Vector3.Zero)
                vertex.Normal = Vector3.Normalize(vertex.Normal);
    }
}
