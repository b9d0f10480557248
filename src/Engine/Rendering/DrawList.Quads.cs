using System.Numerics;
using Engine.Content;

namespace Engine.Rendering;

public sealed partial class DrawList
{
    /// <summary>What the next quads are made of.</summary>
    internal void Use(ITexture texture, Material? material, DrawKind kind = DrawKind.Pictures)
    {
        _like.Texture = texture;
        _like.Material = material ?? Material.Plain;
        _like.Kind = kind;
    }

    /// <summary>Corners clockwise from the upper left.</summary>
    internal void Add(in QuadVertex a, in QuadVertex b, in QuadVertex c, in QuadVertex d) => _quads.Add(_like, a, b, c, d);

    /// <summary>An upright rectangle in the plane that two axes span, with the part of the texture between two points.</summary>
    internal void Add(in Plane2 plane, Vector2 min, Vector2 max, Vector2 low, Vector2 high, uint color, uint style = 0) => _quads.Add(
        _like,
        new QuadVertex(plane.At(min.X, max.Y), color, low, style),
        new QuadVertex(plane.At(max.X, max.Y), color, new Vector2(high.X, low.Y), style),
        new QuadVertex(plane.At(max.X, min.Y), color, high, style),
        new QuadVertex(plane.At(min.X, min.Y), color, new Vector2(low.X, high.Y), style));
}

/// <summary>The x-y plane of an object, in the world.</summary>
internal readonly struct Plane2(in Matrix4x4 localToWorld, Vector2 lift = default)
{
    private readonly Vector3 _origin = localToWorld.Translation + new Vector3(lift, 0);
    private readonly Vector3 _x = new(localToWorld.M11, localToWorld.M12, localToWorld.M13);
    private readonly Vector3 _y = new(localToWorld.M21, localToWorld.M22, localToWorld.M23);

    public float Scale => _x.Length();

    public Vector3 At(float x, float y) => _origin + _x * x + _y * y;
}
