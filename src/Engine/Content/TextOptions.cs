using System.Numerics;
using Engine.Rendering;

namespace Engine.Content;

public readonly record struct TextOptions(float Size)
{
    /// <summary>The box around the text's place, in units; a side of 0 sets no limit.</summary>
    public Vector2 Box { get; init; }

    public TextAlignment Alignment { get; init; } = TextAlignment.Center;

    /// <summary>Breaks lines that are wider than the box.</summary>
    public bool Wraps { get; init; }

    /// <summary>How small the text may become to fit its box: 1 is never, 0.75 is down to three quarters.</summary>
    public float ShrinkTo { get; init; } = 1;

    /// <summary>The distance from line to line, in line heights.</summary>
    public float LineStep { get; init; } = 1;

    /// <summary>Reads colour tags (&lt;color=#8221f9&gt;…&lt;/color&gt;) instead of showing them.</summary>
    public bool HasTags { get; init; }
}

/// <summary>
/// One letter of a laid-out text. Origin is the pen's place on the baseline, in units from the text's place; Size is the
/// line height it is drawn at; Index is its place in the string; Tint is 0xRRGGBB from a tag, or -1 for the text's own colour.
/// </summary>
public readonly record struct PlacedGlyph(Glyph Glyph, int Index, Vector2 Origin, float Size, int Tint)
{
    public Vector2 LowerLeft => Origin + Glyph.LowerLeft * Size;

    public Vector2 UpperRight => Origin + Glyph.UpperRight * Size;
}
