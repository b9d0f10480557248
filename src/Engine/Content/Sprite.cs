using System.Numerics;

namespace Engine.Content;

/// <summary>Margins that keep their size when a sprite is stretched, in units.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public bool IsNone => Left == 0 && Top == 0 && Right == 0 && Bottom == 0;
}

/// <summary>A picture on a page of an atlas. All measures but the pixel rectangle are in units of the world.</summary>
public sealed class Sprite(string name, ITexture page, int x, int y, int width, int height)
{
    public string Name { get; } = name;

    public ITexture Page { get; } = page;

    /// <summary>The rectangle on the page, in pixels from its upper left corner.</summary>
    public int X { get; } = x;

    public int Y { get; } = y;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>The same rectangle in texture coordinates: upper left and lower right corner.</summary>
    public Vector2 Low { get; } = new Vector2(x, y) / new Vector2(page.Width, page.Height);

    public Vector2 High { get; } = new Vector2(x + width, y + height) / new Vector2(page.Width, page.Height);

    public required Vector2 Size { get; init; }

    /// <summary>
    /// The point that lies on the object's place, as a fraction of the size from the lower left. The parts of one
    /// drawing share the middle of the whole drawing, so it may lie outside of a part.
    /// </summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public Margins Slices { get; init; }

    /// <summary>How far a part is moved after it was turned: this gives flat drawings their height.</summary>
    public Vector2 Lift { get; init; }

    public override string ToString() => Name;
}
