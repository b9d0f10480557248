using System.Numerics;

namespace Engine.Rendering;

/// <summary>Where a text stands in its box, or beside its place if it has none.</summary>
public enum TextAlignment
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}

/// <summary>The look of letters. Widths are parts of the line height.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Plain = new();

    public Color Color { get; init; } = Color.White;

    public Color? Outline { get; init; }

    public float OutlineWidth { get; init; } = 0.1f;

    /// <summary>The outline once more, this much lower.</summary>
    public float Drop { get; init; }
}

/// <summary>Moves the four corners of a character: upper left, upper right, lower right, lower left.</summary>
public delegate void CharacterWarp(int character, Span<Vector3> corners);

public sealed class TextRenderer : Renderer
{
    public string Text { get; set; } = "";

    /// <summary>Line height.</summary>
    public float Size { get; set; } = 0.34f;

    public TextStyle Style { get; set; } = TextStyle.Plain;

    /// <summary>The room around the object's place; a side of 0 is free.</summary>
    public Vector2 Box { get; set; }

    public TextAlignment Alignment { get; set; } = TextAlignment.Center;

    /// <summary>How far the letters may shrink to fit their box.</summary>
    public float ShrinkTo { get; set; } = 0.75f;

    public bool Wraps { get; set; }

    public int VisibleCharacters { get; set; } = int.MaxValue;

    public CharacterWarp? Warp { get; set; }

    /// <summary>Lower left and upper right corner of the letters, relative to the object.</summary>
    public (Vector2 Min, Vector2 Max) Bounds => default;

    internal override void Draw(DrawList list)
    {
    }
}
