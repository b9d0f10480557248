using ContentBuilder.Art;
using Engine.Content;
using static StbTrueTypeSharp.StbTrueType;

namespace ContentBuilder.Type;

/// <summary>Turns a TrueType file into a page of distances with its measures.</summary>
public sealed unsafe class Typeface(string file)
{
    // Letters are drawn this high; what is shown much larger still has smooth edges, because distances blend well.
    private const int Line = 72;

    // Outlines take up to 10 % of the line, and their drop is the same shape again; the rest is for soft edges.
    private const int Spread = 10;
    private const int Largest = 4096;

    public void Write(Stream to)
    {
        using var font = CreateFont(File.ReadAllBytes(file), 0) ?? throw new InvalidDataException($"{file} is no TrueType font");
        int up, down, gap;
        stbtt_GetFontVMetrics(font, &up, &down, &gap);
        float unit = 1f / (up - down);
        int[] codes = Enumerable.Range(0, 0x10000).Where(code => code == 0 || stbtt_FindGlyphIndex(font, code) != 0).ToArray();
        int[] glyphs = Array.ConvertAll(codes, code => code == 0 ? 0 : stbtt_FindGlyphIndex(font, code));
        var shapes = new Shape[codes.Length];
        var kerns = new List<(int, float)>[codes.Length];
        Parallel.For(0, codes.Length, i =>
        {
            shapes[i] = Shape.Of(font, glyphs[i], Line * unit, Spread);
            kerns[i] = Kerns(font, glyphs, glyphs[i], unit);
        });

        var (width, height, places) = Packer.Pack([.. shapes.Select(shape => (shape.Width, shape.Height))], Largest);
        byte[] page = new byte[width * height];
        var entries = new GlyphEntry[codes.Length];
        for (int i = 0; i < codes.Length; i++)
        {
            var (shape, place) = (shapes[i], places[i]);
            for (int y = 0; y < shape.Height; y++)
                shape.Values.AsSpan(y * shape.Width, shape.Width).CopyTo(page.AsSpan((place.Y + y) * width + place.X));
            int advance, bearing;
            stbtt_GetGlyphHMetrics(font, glyphs[i], &advance, &bearing);
            entries[i] = new(codes[i], advance * unit, shape.Left / (float)Line, shape.Bottom / (float)Line, shape.Width / (float)Line,
                shape.Height / (float)Line, place.X, place.Y, shape.Width, shape.Height, kerns[i]);
        }

        Font.Write(to, width, height, Spread / (float)Line, up * unit, entries, Levels(page, width, height));
    }

    private static List<(int, float)> Kerns(stbtt_fontinfo font, int[] glyphs, int first, float unit)
    {
        var kerns = new List<(int, float)>();
        for (int i = 0; i < glyphs.Length; i++)
            if (stbtt_GetGlyphKernAdvance(font, first, glyphs[i]) is not 0 and var kern)
                kerns.Add((i, kern * unit));
        return kerns;
    }

    /// <summary>Three halvings are enough for the smallest letters in the smallest window.</summary>
    private static List<byte[]> Levels(byte[] page, int width, int height)
    {
        var levels = new List<byte[]> { page };
        while (width > 1 || height > 1)
        {
            var (wide, high, last) = (Math.Max(1, width / 2), Math.Max(1, height / 2), levels[^1]);
            byte[] next = new byte[wide * high];
            for (int y = 0; y < high; y++)
                for (int x = 0; x < wide; x++)
                {
                    int upper = Math.Min(2 * y, height - 1) * width, lower = Math.Min(2 * y + 1, height - 1) * width;
                    int left = Math.Min(2 * x, width - 1), right = Math.Min(2 * x + 1, width - 1);
                    next[y * wide + x] = (byte)((last[upper + left] + last[upper + right] + last[lower + left] + last[lower + right] + 2) / 4);
                }

            levels.Add(next);
            (width, height) = (wide, high);
        }

        return levels;
    }
}
