using System.Numerics;
using System.Text;

namespace Engine.Content;

/// <summary>
/// Turns a text into placed letters: kerned, broken into lines, shrunk and aligned. It keeps its memory, so laying out
/// again allocates nothing, and it needs no window.
/// </summary>
public sealed class TextLayout(Font font)
{
    private const float ShrinkStep = 0.96f;
    private readonly List<Letter> _letters = [];
    private readonly List<Line> _lines = [];
    private PlacedGlyph[] _placed = [];
    private int _count;

    /// <summary>Every letter in reading order, blanks included, line breaks and tags not.</summary>
    public ReadOnlySpan<PlacedGlyph> Glyphs => _placed.AsSpan(0, _count);

    /// <summary>The rectangle of the lines, in units from the text's place.</summary>
    public Vector2 Low { get; private set; }

    public Vector2 High { get; private set; }

    /// <summary>The line height after shrinking.</summary>
    public float Size { get; private set; }

    public int Lines => _lines.Count;

    public void Arrange(ReadOnlySpan<char> text, in TextOptions options)
    {
        Read(text, options.HasTags);
        float width = options.Box.X > 0 ? options.Box.X : float.MaxValue, height = options.Box.Y > 0 ? options.Box.Y : float.MaxValue;
        Size = options.Size;
        Break(options.Wraps ? width / Size : float.MaxValue);
        if (!options.Wraps)
            Size *= Math.Clamp(Math.Min(width / (Widest() * Size), height / Tall(options)), options.ShrinkTo, 1);
        else
            while ((Tall(options) > height || Widest() * Size > width * 1.0001f) && Size > options.Size * options.ShrinkTo)
            {
                Size = Math.Max(Size * ShrinkStep, options.Size * options.ShrinkTo);
                Break(width / Size);
            }

        Place(options);
    }

    /// <summary>The pen's place before the character at an index of the text, on the baseline; behind the last one for its length.</summary>
    public Vector2 Caret(int index)
    {
        foreach (ref readonly var glyph in Glyphs)
            if (glyph.Index >= index)
                return glyph.Origin;
        return _count > 0 ? _placed[_count - 1].Origin + new Vector2(_placed[_count - 1].Glyph.Advance * Size, 0)
            : new((Low.X + High.X) / 2, Low.Y + Size * (1 - font.Ascent));
    }

    private float Tall(in TextOptions options) => Size * (1 + (_lines.Count - 1) * options.LineStep);

    private float Widest()
    {
        float widest = 0.0001f;
        foreach (var line in _lines)
            widest = Math.Max(widest, line.Width);
        return widest;
    }

    private void Read(ReadOnlySpan<char> text, bool hasTags)
    {
        _letters.Clear();
        Glyph? last = null;
        int tint = -1;
        for (int i = 0; i < text.Length;)
        {
            if (hasTags && text[i] == '<' && ColorTag.Read(text[i..], ref tint) is > 0 and var tag)
            {
                i += tag;
                continue;
            }

            Rune.DecodeFromUtf16(text[i..], out var rune, out int length);
            if (rune.Value == '\n')
            {
                _letters.Add(new(null, i, 0, 0, tint));
                last = null;
            }
            else if (rune.Value != '\r')
            {
                var glyph = font.Find(rune.Value);
                _letters.Add(new(glyph, i, rune.Value, last == null ? 0 : Font.Kern(last, glyph), tint));
                last = glyph;
            }

            i += length;
        }
    }

    /// <summary>Finds the lines for a width in line heights. A word that is wider than that is parted between letters.</summary>
    private void Break(float width)
    {
        _lines.Clear();
        int start = 0, blank = -1;
        float pen = 0, ink = 0, inkAtBlank = 0;
        for (int i = 0; i < _letters.Count; i++)
        {
            var letter = _letters[i];
            if (letter.Glyph == null)
            {
                End(i, i + 1, ink);
                continue;
            }

            float next = pen + (i > start ? letter.Kern : 0) + letter.Glyph.Advance;
            if (letter.IsBlank)
                (blank, inkAtBlank) = (i, ink);
            else if (next > width && i > start)
            {
                if (blank >= start)
                    End(blank, blank + 1, inkAtBlank);
                else
                    End(i, i, ink);
                i = start - 1;
                continue;
            }
            else
                ink = next;
            pen = next;
        }

        End(_letters.Count, _letters.Count, ink);

        void End(int end, int nextStart, float length)
        {
            _lines.Add(new(start, end, length));
            (start, blank, pen, ink) = (nextStart, -1, 0, 0);
        }
    }

    private void Place(in TextOptions options)
    {
        if (_placed.Length < _letters.Count)
            _placed = new PlacedGlyph[Math.Max(16, _letters.Count * 3 / 2)];
        _count = 0;
        float column = (int)options.Alignment % 3 / 2f, row = (int)options.Alignment / 3 / 2f, height = Tall(options);
        float top = (0.5f - row) * options.Box.Y + row * height, left = float.MaxValue, right = float.MinValue;
        float baseline = top - font.Ascent * Size;
        foreach (var line in _lines)
        {
            float x = (column - 0.5f) * options.Box.X - column * line.Width * Size;
            (left, right) = (Math.Min(left, x), Math.Max(right, x + line.Width * Size));
            for (int i = line.Start; i < line.End; i++)
            {
                var letter = _letters[i];
                if (i > line.Start)
                    x += letter.Kern * Size;
                _placed[_count++] = new(letter.Glyph!, letter.Index, new(x, baseline), Size, letter.Tint);
                x += letter.Glyph!.Advance * Size;
            }

            baseline -= options.LineStep * Size;
        }

        (Low, High) = (new(left, top - height), new(right, top));
    }

    private readonly record struct Letter(Glyph? Glyph, int Index, int Code, float Kern, int Tint)
    {
        // A no-break space is wide but holds its neighbours together.
        public bool IsBlank => Code == ' ';
    }

    private readonly record struct Line(int Start, int End, float Width);
}
