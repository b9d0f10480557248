using System.Numerics;
using Engine.Content;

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
    /// <summary>Pixels in which an edge fades out, and a little more.</summary>
    private const float SoftEdge = 2;

    private TextLayout? _layout;
    private string _text = "";
    private TextOptions _options = new(0.34f) { ShrinkTo = 0.75f };
    private bool _isStale = true;

    public string Text
    {
        get => _text;
        set
        {
            _isStale |= _text != value;
            _text = value;
        }
    }

    /// <summary>Line height.</summary>
    public float Size
    {
        get => _options.Size;
        set => Options = _options with { Size = value };
    }

    public TextStyle Style { get; set; } = TextStyle.Plain;

    /// <summary>The room around the object's place; a side of 0 is free.</summary>
    public Vector2 Box
    {
        get => _options.Box;
        set => Options = _options with { Box = value };
    }

    public TextAlignment Alignment
    {
        get => _options.Alignment;
        set => Options = _options with { Alignment = value };
    }

    /// <summary>How far the letters may shrink to fit their box.</summary>
    public float ShrinkTo
    {
        get => _options.ShrinkTo;
        set => Options = _options with { ShrinkTo = value };
    }

    public bool Wraps
    {
        get => _options.Wraps;
        set => Options = _options with { Wraps = value };
    }

    /// <summary>Reads colour tags instead of showing them.</summary>
    public bool HasTags
    {
        get => _options.HasTags;
        set => Options = _options with { HasTags = value };
    }

    public int VisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>How many there are to see, blanks included.</summary>
    public int CharacterCount => Layout.Glyphs.Length;

    public CharacterWarp? Warp { get; set; }

    /// <summary>Lower left and upper right corner of the lines, relative to the object.</summary>
    public (Vector2 Min, Vector2 Max) Bounds => (Layout.Low, Layout.High);

    private TextOptions Options
    {
        set
        {
            _isStale |= _options != value;
            _options = value;
        }
    }

    private TextLayout Layout
    {
        get
        {
            _layout ??= new TextLayout(Fonts.Default);
            if (_isStale)
                _layout.Arrange(_text, _options);
            _isStale = false;
            return _layout;
        }
    }

    /// <summary>Where the caret stands before a character of the text, on the baseline and relative to the object.</summary>
    public Vector2 Caret(int index) => Layout.Caret(index);

    internal override Area? Extent
    {
        get
        {
            if (Warp is not null)
                return null;
            var around = new Vector2(Size * (Style.Outline is null ? 0.1f : 0.1f + Style.OutlineWidth + Style.Drop)); // some letters leave their line
            return new Area(Layout.Low - around, Layout.High + around);
        }
    }

    internal override void Draw(DrawList list)
    {
        var glyphs = Layout.Glyphs;
        glyphs = glyphs[..Math.Clamp(VisibleCharacters, 0, glyphs.Length)];
        // All outlines lie below all letters: a neighbour's outline must not bite into a letter.
        if (Style.Outline is { } outline)
        {
            if (Style.Drop > 0)
                Draw(list, glyphs, outline, Style.OutlineWidth, Style.Drop, isTinted: false);
            Draw(list, glyphs, outline, Style.OutlineWidth, 0, isTinted: false);
        }

        Draw(list, glyphs, Style.Color, 0, 0, isTinted: true);
    }

    /// <param name="grown">How far beyond the letters' own edge they reach, in line heights.</param>
    private void Draw(DrawList list, ReadOnlySpan<PlacedGlyph> glyphs, Color color, float grown, float drop, bool isTinted)
    {
        uint usual = (color * Color).PackPremultiplied();
        var plane = new Plane2(Transform.LocalToWorld);
        float soft = SoftEdge / (list.View.PixelsPerUnit * plane.Scale);
        Span<Vector3> corners = stackalloc Vector3[4];
        for (int i = 0; i < glyphs.Length; i++)
        {
            ref readonly var placed = ref glyphs[i];
            var glyph = placed.Glyph;
            if (!glyph.IsVisible)
                continue;
            uint tint = isTinted && placed.Tint >= 0 ? (Color.Hex(placed.Tint) * Color).PackPremultiplied() : usual;
            uint edge = (uint)Math.Clamp(127.5f - 127.5f * grown / glyph.Font.Spread, 1, 254);
            Vector2 min = placed.LowerLeft, max = placed.UpperRight;
            min.Y -= drop * placed.Size;
            max.Y -= drop * placed.Size;
            list.Use(glyph.Font, null, DrawKind.Letters);
            if (Warp is null)
            {
                // What a glyph's picture holds around the letter is for outlines.
                var bare = new Vector2(Math.Max(0, (glyph.Font.Spread - grown) * placed.Size - soft));
                var part = bare * (glyph.High - glyph.Low) / (max - min);
                list.Add(plane, min + bare, max - bare, glyph.Low + part, glyph.High - part, tint, edge);
                continue;
            }

            (corners[0], corners[1]) = (new Vector3(min.X, max.Y, 0), new Vector3(max, 0));
            (corners[2], corners[3]) = (new Vector3(max.X, min.Y, 0), new Vector3(min, 0));
            Warp(i, corners);
            var matrix = Transform.LocalToWorld;
            list.Add(
                new QuadVertex(Vector3.Transform(corners[0], matrix), tint, glyph.Low, edge),
                new QuadVertex(Vector3.Transform(corners[1], matrix), tint, new Vector2(glyph.High.X, glyph.Low.Y), edge),
                new QuadVertex(Vector3.Transform(corners[2], matrix), tint, glyph.High, edge),
                new QuadVertex(Vector3.Transform(corners[3], matrix), tint, new Vector2(glyph.Low.X, glyph.High.Y), edge));
        }
    }
}
