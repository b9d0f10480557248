using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Rendering;

namespace BakedFluid.CustomMesh;

/// <summary>The two meshes of an outline. Whoever takes them over moves their points, and keeps their triangles.</summary>
public sealed class MeshCache
{
    private const float BandWidth = 0.1f;

    private static readonly uint Paint = Color.White.Pack();
    private static readonly uint Surface = new Color(1, 0, 0).Pack(); // all of the renderer's colour, no gloss, no glow

    public MeshCache(List<Vector3> points)
    {
        var places = CollectionsMarshal.AsSpan(points);
        var (min, max) = (places[0], places[0]);
        foreach (var place in places)
            (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
        var size = Vector3.Max(max - min, new Vector3(1e-6f));
        var fill = new MeshVertex[places.Length];
        for (int i = 0; i < fill.Length; i++)
            fill[i] = Vertex(new Vector2(places[i].X - min.X, places[i].Y - min.Y) / new Vector2(size.X, size.Y));
        Mesh = new Mesh("liquid", fill, Triangulator.Fill(places));

        var band = new MeshVertex[2 * places.Length + 2];
        var triangles = new ushort[6 * places.Length];
        for (int i = 0; i <= places.Length; i++)
        {
            band[2 * i] = Vertex(new Vector2((float)i / places.Length, 0));
            band[2 * i + 1] = Vertex(new Vector2((float)i / places.Length, 1));
        }

        for (int i = 0; i < places.Length; i++)
        {
            int v = 2 * i;
            ReadOnlySpan<int> pair = [v, v + 3, v + 1, v, v + 2, v + 3];
            for (int j = 0; j < 6; j++)
                triangles[6 * i + j] = (ushort)pair[j];
        }

        OutlineMesh = new Mesh("rim", band, triangles);
        Follow(points, Vector3.Zero, Vector3.UnitY);
    }

    public Mesh Mesh { get; }

    /// <summary>A narrow band along the outline.</summary>
    public Mesh OutlineMesh { get; }

    public bool InUse { get; set; }

    /// <summary>Outlines of the same pattern may still need other triangles; then some of these would lie outside.</summary>
    public bool Fits(List<Vector3> points)
    {
        var triangles = Mesh.Indices;
        for (int i = 0; i < triangles.Length; i += 3)
            if (Triangulator.Cross(points[triangles[i]], points[triangles[i + 1]], points[triangles[i + 2]]) < -1e-3f)
                return false;
        return triangles.Length > 0;
    }

    /// <param name="offset">From the outline to its band.</param>
    /// <param name="up">Where the band lies.</param>
    public void Follow(List<Vector3> points, Vector3 offset, Vector3 up)
    {
        for (int i = 0; i < points.Count; i++)
            Mesh.Vertices[i].Position = points[i] with { Z = 0 };
        Mesh.Rewrite(Mesh.Vertices, Mesh.Indices);
        for (int i = 0; i <= points.Count; i++)
        {
            var place = offset + points[i % points.Count];
            OutlineMesh.Vertices[2 * i].Position = place;
            OutlineMesh.Vertices[2 * i + 1].Position = place + BandWidth * up;
        }

        OutlineMesh.Rewrite(OutlineMesh.Vertices, OutlineMesh.Indices);
    }

    private static MeshVertex Vertex(Vector2 mark) => new() { Normal = -Vector3.UnitZ, Paint = Paint, Surface = Surface, Mark = mark };
}
