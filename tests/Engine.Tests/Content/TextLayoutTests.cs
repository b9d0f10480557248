using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Shared;
using Xunit;

namespace Engine.Tests.Content;

public sealed class TextLayoutTests
{
    private readonly TextLayout _layout = new(TestFont.Half);

    [Theory]
    [InlineData("bb bb", 10, "bb bb")]
    [InlineData("bb bb", 2, "bb|bb")]
    [InlineData("bb bb bb", 2.5, "bb bb|bb")]
    [InlineData("bb   bb", 1.2, "bb  |bb")]             // blanks at a break take no room
    [InlineData("bb\nbb", 10, "bb|bb")]
    [InlineData("bb\r\n\nbb\n", 10, "bb||bb|")]
    [InlineData("bbbbb", 1, "bb|bb|b")]                 // a word wider than the box
    [InlineData("b bbbbb", 1, "b|bb|bb|b")]
    [InlineData("b\u00a0b b", 1.5, "b\u00a0b|b")]
    [InlineData("", 1, "")]
    public void Lines_break_at_the_box(string text, float width, string expected)
    {
        _layout.Arrange(text, new TextOptions(1) { Box = new(width, 0), Wraps = true });

        Assert.Equal(expected, Lines(text));
    }

    [Theory]
    [InlineData(TextAlignment.Left, 4, -2, 0.5)]
    [InlineData(TextAlignment.Center, 4, -0.5, 0.5)]
    [InlineData(TextAlignment.Right, 4, 1, 0.5)]
    [InlineData(TextAlignment.TopLeft, 4, -2, 1)]
    [InlineData(TextAlignment.BottomRight, 4, 1, 0)]
    [InlineData(TextAlignment.TopLeft, 0, 0, 1)]        // without a width the place itself is the edge
    [InlineData(TextAlignment.Right, 0, -1, 0.5)]
    public void Text_stands_in_its_box(TextAlignment alignment, float width, float left, float top)
    {
        _layout.Arrange("bb", new TextOptions(1) { Box = new(width, 2), Alignment = alignment });

        Assert.Equal(new Vector2(left, top - 1), _layout.Low);
        Assert.Equal(new Vector2(left + 1, top), _layout.High);
        Assert.Equal(new Vector2(left, top - 0.8f), _layout.Glyphs[0].Origin);
    }

    [Theory]
    [InlineData("bbbb", 4, 0.75, false, 2)]
    [InlineData("bbbb", 3.2, 0.75, false, 1.6)]
    [InlineData("bbbb", 1, 0.75, false, 1.5)]           // rather too wide than too small to read
    [InlineData("bbbb", 1, 1, false, 2)]
    [InlineData("bb bb bb", 2.6, 0.5, true, 1)]         // three lines of 2 are too high, two of 1 are not
    public void Text_shrinks_to_its_box(string text, float width, float shrinkTo, bool wraps, float size)
    {
        _layout.Arrange(text, new TextOptions(2) { Box = new(width, 2), ShrinkTo = shrinkTo, Wraps = wraps });

        Assert.Equal(size, _layout.Size, 0.08f);
        if (wraps)
            Assert.True(_layout.High.Y - _layout.Low.Y <= 2);
    }

    [Fact]
    public void Letters_are_kerned_within_a_line()
    {
        _layout.Arrange("AV\nV", new TextOptions(2) { Alignment = TextAlignment.Left });

        Assert.Equal(0.8f, _layout.Glyphs[1].Origin.X, 0.001f);
        Assert.Equal(0, _layout.Glyphs[2].Origin.X, 0.001f);
        Assert.Equal(1.8f, _layout.High.X, 0.001f);
    }

    [Fact]
    public void Tags_color_letters_only_on_request()
    {
        const string text = "b<color=#8221f9>5</color>b";
        _layout.Arrange(text, new TextOptions(1) { HasTags = true });

        Assert.Equal([(0, -1), (16, 0x8221f9), (25, -1)], _layout.Glyphs.ToArray().Select(glyph => (glyph.Index, glyph.Tint)));

        _layout.Arrange(text, new TextOptions(1));

        Assert.Equal(text.Length, _layout.Glyphs.Length);
    }

    [Fact]
    public void Laying_out_again_allocates_nothing()
    {
        var options = new TextOptions(1) { Box = new(3, 2), Wraps = true, ShrinkTo = 0.5f };
        _layout.Arrange("bb bb bb bb bb bb", options);

        Memory.AssertNoneIsAllocated(() =>
        {
            for (int i = 0; i < 100; i++)
                _layout.Arrange("A5 bb 5 bb b AV", options);
        });
    }

    private string Lines(string text)
    {
        string lines = "";
        float row = float.NaN;
        foreach (var glyph in _layout.Glyphs)
        {
            // Empty lines hold no letters; they show in the distance.
            if (!float.IsNaN(row))
                lines += new string('|', (int)MathF.Round(row - glyph.Origin.Y));
            row = glyph.Origin.Y;
            lines += text[glyph.Index];
        }

        return lines.PadRight(lines.Length + _layout.Lines - 1 - lines.Count(letter => letter == '|'), '|');
    }
}
