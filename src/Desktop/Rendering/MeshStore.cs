using System.Runtime.CompilerServices;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>The graphics card's copies of meshes; they end with their meshes.</summary>
internal sealed class MeshStore(GraphicsDevice device)
{
    private readonly ConditionalWeakTable<Mesh, Entry> _entries = [];

    public sealed class Entry
    {
        public int Version { get; set; } = -1;

        public required VertexBuffer Vertices { get; set; }

        public required IndexBuffer Indices { get; set; }

        public int Triangles => Indices.IndexCount / 3;
    }

    public Entry this[Mesh mesh]
    {
        get
        {
            if (!_entries.TryGetValue(mesh, out var entry))
                _entries.Add(mesh, entry = new Entry { Vertices = NewVertices(mesh), Indices = NewIndices(mesh) });
            if (entry.Version != mesh.Version)
                Fill(entry, mesh);
            return entry;
        }
    }

    private void Fill(Entry entry, Mesh mesh)
    {
        if (entry.Vertices.VertexCount != mesh.Vertices.Length)
        {
            entry.Vertices.Dispose();
            entry.Vertices = NewVertices(mesh);
        }

        if (entry.Indices.IndexCount != mesh.Indices.Length)
        {
            entry.Indices.Dispose();
            entry.Indices = NewIndices(mesh);
        }

        entry.Vertices.SetData(mesh.Vertices);
        entry.Indices.SetData(mesh.Indices);
        entry.Version = mesh.Version;
    }

    private VertexBuffer NewVertices(Mesh mesh) => new(device, VertexLayouts.Mesh, mesh.Vertices.Length, BufferUsage.WriteOnly);

    private IndexBuffer NewIndices(Mesh mesh) => new(device, IndexElementSize.SixteenBits, mesh.Indices.Length, BufferUsage.WriteOnly);
}
