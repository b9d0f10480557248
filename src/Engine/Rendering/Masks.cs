using System.Numerics;
using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What stands below this object is seen only where one of the <see cref="SpriteMask"/>s below it is.</summary>
public sealed class MaskGroup : Component
{
    /// <summary>
    /// Whether the masks above an object let this place of it be seen, and so be touched. Places count as they are seen straight on,
    /// whatever their depth; a mask counts as its whole rectangle.
    /// </summary>
    public static bool Allows(GameObject node, Vector3 place)
    {
        for (var above = node; above is not null; above = above.Parent)
            if (IsIn(above) && !HasOpening(above, place))
                return false;
        return true;
    }

    private static bool IsIn(GameObject node)
    {
        foreach (var component in node.ComponentList)
            if (component is MaskGroup { IsEnabled: true })
                return true;
        return false;
    }

    private static bool HasOpening(GameObject node, Vector3 place)
    {
        foreach (var component in node.ComponentList)
            if (component is SpriteMask { IsEnabled: true } mask && mask.Covers(place))
                return true;
        foreach (var child in node.ChildList)
            if (child.IsActive && !IsIn(child) && HasOpening(child, place))
                return true;
        return false;
    }
}

/// <summary>A window for its <see cref="MaskGroup"/>, as wide as its sprite is more than half opaque. May move and scale.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }

    /// <summary>Stretches the sprite by its slices; null: the sprite's own size.</summary>
    public Vector2? Size { get; set; }

    internal Area Extent
    {
        get
        {
            var size = Size ?? Sprite?.Size ?? Vector2.Zero;
            var min = -size * (Sprite?.Pivot ?? Vector2.Zero);
            return new Area(min, min + size);
        }
    }

    internal bool Covers(Vector3 place)
    {
        if (Sprite is null)
            return false;
        var m = Transform.LocalToWorld;
        var (min, max) = Extent;
        var from = new Vector2(place.X - m.M41, place.Y - m.M42);
        float area = m.M11 * m.M22 - m.M12 * m.M21;
        var local = new Vector2(from.X * m.M22 - from.Y * m.M21, from.Y * m.M11 - from.X * m.M12) / area;
        return local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y; // never so for an area of zero
    }
}
