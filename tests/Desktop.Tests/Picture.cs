using System.Buffers.Binary;
using System.IO.Compression;

namespace Desktop.Tests;

/// <summary>Reads the pictures that the stage writes: three bytes a pixel, each less the one to its left.</summary>
internal sealed class Picture
{
    private readonly byte[] _rows;

    public Picture(string file)
    {
        byte[] png = File.ReadAllBytes(file);
        (Width, Height) = (BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20)));
        int length = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(33));
        using var pixels = new ZLibStream(new MemoryStream(png, 41, length), CompressionMode.Decompress);
        _rows = new byte[Height * (1 + Width * 3)];
        pixels.ReadExactly(_rows);
        for (int y = 0; y < Height; y++)
            for (int x = 3; x < Width * 3; x++)
                _rows[Start(y) + x] += _rows[Start(y) + x - 3];
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Red, green and blue.</summary>
    public (int R, int G, int B) this[int x, int y] =>
        (_rows[Start(y) + x * 3], _rows[Start(y) + x * 3 + 1], _rows[Start(y) + x * 3 + 2]);

    private int Start(int y) => y * (1 + Width * 3) + 1;
}
