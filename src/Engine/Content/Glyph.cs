using System.Numerics;

namespace Engine.Content;

/// <summary>
/// A letter on a font's page. Measures are fractions of a line's height, x from the pen's place and y up from the baseline;
/// the rectangle has room for an outline on every side.
/// </summary>
public sealed class Glyph(Font font, int code, float advance, Vector2 lowerLeft, Vector2 size, int x, int y, int width, int height)
{
    public Font Font { get; } = font;

    public int Code { get; } = code;

    public float Advance { get; } = advance;

    public Vector2 LowerLeft { get; } = lowerLeft;

    public Vector2 UpperRight { get; } = lowerLeft + size;

    /// <summary>Texture coordinates of the upper left and the lower right corner.</summary>
    public Vector2 Low { get; } = new Vector2(x, y) / new Vector2(font.Width, font.Height);

    public Vector2 High { get; } = new Vector2(x + width, y + height) / new Vector2(font.Width, font.Height);

    /// <summary>Blanks have a width but nothing to draw.</summary>
    public bool IsVisible => width > 0;

    internal int Place { get; init; }
}
