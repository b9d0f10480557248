using System.IO.Compression;

namespace Engine.Content;

/// <summary>
/// A typeface as a field of distances: each pixel of its page says how far it is from the letter's edge. So one page
/// serves every size, and outlines and shadows are only another threshold:
/// <c>distance from the edge = (value - 0.5) * 2 * Spread</c>, in line heights, positive inside.
/// </summary>
public sealed class Font : IPixels
{
    private const uint Magic = 0x31544E46; // "FNT1"
    private readonly Dictionary<int, Glyph> _glyphs = [];
    private readonly byte[][] _levels;
    private readonly int[] _kernsOf, _kernsWith;
    private readonly float[] _kerns;

    public string Name { get; }

    /// <summary>The page, one byte a pixel.</summary>
    public int Width { get; }

    public int Height { get; }

    public int Levels => _levels.Length;

    public bool Repeats => false;

    public int Channels => 1;

    /// <summary>How far the distances reach to either side of an edge, in line heights: no outline can be wider.</summary>
    public float Spread { get; }

    /// <summary>From the baseline up to the top of the line, in line heights; the rest lies below it.</summary>
    public float Ascent { get; }

    /// <summary>Asked in turn for letters that are missing here.</summary>
    public IReadOnlyList<Font> Others { get; private set; } = [];

    private Font(BinaryReader from, string file)
    {
        if (from.ReadUInt32() != Magic)
            throw new InvalidDataException($"{file} is no typeface");
        Name = Path.GetFileNameWithoutExtension(file);
        (Width, Height, Spread, Ascent) = (from.ReadInt32(), from.ReadInt32(), from.ReadSingle(), from.ReadSingle());
        int count = from.ReadInt32();
        for (int i = 0; i < count; i++)
        {
            var glyph = new Glyph(this, from.ReadInt32(), from.ReadSingle(), new(from.ReadSingle(), from.ReadSingle()),
                new(from.ReadSingle(), from.ReadSingle()), from.ReadInt16(), from.ReadInt16(), from.ReadInt16(), from.ReadInt16())
            {
                Place = i,
            };
            _glyphs[glyph.Code] = glyph;
        }

        _kernsOf = new int[count + 1];
        for (int i = 0; i < count; i++)
            _kernsOf[i + 1] = _kernsOf[i] + from.ReadInt16();
        _kernsWith = new int[_kernsOf[count]];
        _kerns = new float[_kernsOf[count]];
        for (int i = 0; i < _kerns.Length; i++)
            (_kernsWith[i], _kerns[i]) = (from.ReadInt16(), from.ReadInt16() / 10000f);

        _levels = new byte[from.ReadByte()][];
        for (int level = 0; level < _levels.Length; level++)
            _levels[level] = from.ReadBytes(Math.Max(1, Width >> level) * Math.Max(1, Height >> level));
    }

    public static Font Open(string file, IEnumerable<Font>? others = null)
    {
        using var from = new BinaryReader(new BufferedStream(new ZLibStream(File.OpenRead(file), CompressionMode.Decompress), 1 << 16));
        return new Font(from, file) { Others = [.. others ?? []] };
    }

    /// <summary>The page's pixels and their smaller levels, one byte each.</summary>
    public void Read(RowReader reader)
    {
        for (int level = 0; level < _levels.Length; level++)
            reader(level, 0, Math.Max(1, Width >> level), Math.Max(1, Height >> level), _levels[level]);
    }

    /// <summary>The letter here or in another font; for one that nobody has, an empty box.</summary>
    public Glyph Find(int code)
    {
        if (_glyphs.TryGetValue(code, out var glyph))
            return glyph;
        for (int i = 0; i < Others.Count; i++)
            if (Others[i]._glyphs.TryGetValue(code, out glyph))
                return glyph;
        return _glyphs[0];
    }

    /// <summary>By how much the second letter moves closer (below 0) to the first, in line heights.</summary>
    public static float Kern(Glyph first, Glyph second)
    {
        var font = first.Font;
        if (font != second.Font)
            return 0;
        int from = font._kernsOf[first.Place], found = Array.BinarySearch(font._kernsWith, from, font._kernsOf[first.Place + 1] - from, second.Place);
        return found < 0 ? 0 : font._kerns[found];
    }

    /// <summary>The counterpart of <see cref="Open"/>, for the content builder.</summary>
    public static void Write(Stream file, int width, int height, float spread, float ascent, IReadOnlyList<GlyphEntry> glyphs, IReadOnlyList<byte[]> levels)
    {
        using var to = new BinaryWriter(new ZLibStream(file, CompressionLevel.Optimal));
        to.Write(Magic);
        to.Write(width);
        to.Write(height);
        to.Write(spread);
        to.Write(ascent);
        to.Write(glyphs.Count);
        foreach (var glyph in glyphs)
        {
            to.Write(glyph.Code);
            foreach (float measure in (ReadOnlySpan<float>)[glyph.Advance, glyph.Left, glyph.Bottom, glyph.Wide, glyph.High])
                to.Write(measure);
            foreach (int side in (ReadOnlySpan<int>)[glyph.X, glyph.Y, glyph.Width, glyph.Height])
                to.Write((short)side);
        }

        foreach (var glyph in glyphs)
            to.Write((short)glyph.Kerns.Count);
        foreach (var (with, kern) in glyphs.SelectMany(glyph => glyph.Kerns))
        {
            to.Write((short)with);
            to.Write((short)MathF.Round(kern * 10000));
        }

        to.Write((byte)levels.Count);
        foreach (byte[] level in levels)
            to.Write(level);
    }
}

/// <summary>What a font's file says about one letter; see <see cref="Glyph"/>. Kerns name other letters by their place in the list, in rising order.</summary>
public readonly record struct GlyphEntry(
    int Code, float Advance, float Left, float Bottom, float Wide, float High, int X, int Y, int Width, int Height,
    IReadOnlyList<(int With, float Kern)> Kerns);
