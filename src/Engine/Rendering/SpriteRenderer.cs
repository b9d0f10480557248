using System.Numerics;
using Engine.Content;

namespace Engine.Rendering;

public enum SpriteMode
{
    /// <summary>Stretched as a whole.</summary>
    Simple,

    /// <summary>The margins keep their size.</summary>
    Sliced,

    /// <summary>Repeated; the last row and column are cut.</summary>
    Tiled,
}

public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }

    /// <summary>Null: the sprite's own size.</summary>
    public Vector2? Size { get; set; }

    public SpriteMode Mode { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>The point that lies on the object's place, as a fraction from the lower left; null: the sprite's own.</summary>
    public Vector2? Pivot { get; set; }

    public Material? Material { get; set; }

    internal override IEnumerable<ITexture> Textures => Sprite is null ? [] : [Sprite.Page];

    internal override Area? Extent
    {
        get
        {
            if (Sprite is null)
                return Area.Nothing;
            if (Sprite.Lift != Vector2.Zero)
                return null;
            var size = Size ?? Sprite.Size;
            var min = -size * (Pivot ?? Sprite.Pivot);
            var max = min + size;
            return new Area(new Vector2(FlipX ? -max.X : min.X, FlipY ? -max.Y : min.Y), new Vector2(FlipX ? -min.X : max.X, FlipY ? -min.Y : max.Y));
        }
    }

    internal override void Draw(DrawList list)
    {
        if (Sprite is not { } sprite)
            return;
        var material = Material ?? Material.Plain;
        list.Use(sprite.Page, material);
        var flip = new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1);
        SpriteShape.Draw(
            list, sprite, Size ?? sprite.Size, Mode, Pivot ?? sprite.Pivot, flip, Transform, Color.PackPremultiplied(material.Glow));
    }
}
