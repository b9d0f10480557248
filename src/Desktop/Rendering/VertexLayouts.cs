using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>How the engine's plain structs look to the graphics card.</summary>
internal static class VertexLayouts
{
    public static readonly VertexDeclaration Quad = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(16, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    public static readonly VertexDeclaration Mesh = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Vector3, VertexElementUsage.Normal, 0),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(28, VertexElementFormat.Color, VertexElementUsage.Color, 1),
        new VertexElement(32, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    public static readonly VertexDeclaration MeshCopy = Rows(7);

    public static readonly VertexDeclaration Shadow = Rows(3);

    private static VertexDeclaration Rows(int count) => new([.. Enumerable.Range(0, count).Select(i =>
        new VertexElement(i * 16, VertexElementFormat.Vector4, VertexElementUsage.TextureCoordinate, i + 1))]);
}
