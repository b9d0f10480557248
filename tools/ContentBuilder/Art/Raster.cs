namespace ContentBuilder.Art;

/// <summary>Premultiplied RGBA pixels, row by row. X and Y say where a trimmed part came from.</summary>
public sealed record Raster(int Width, int Height, byte[] Pixels)
{
    public float X { get; init; }

    public float Y { get; init; }

    /// <summary>The rectangle that holds anything, with one empty pixel around it.</summary>
    public (int X, int Y, Raster Part) Trimmed()
    {
        var (left, top, right, bottom) = (Width, Height, 0, 0);
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                if (Pixels[(y * Width + x) * 4 + 3] > 1)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        (left, top, right, bottom) = (Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(Width, right + 1), Math.Min(Height, bottom + 1));
        var part = new Raster(right - left, bottom - top, new byte[(right - left) * (bottom - top) * 4]);
        for (int y = top; y < bottom; y++)
            Row(y).Slice(left * 4, part.Width * 4).CopyTo(part.Row(y - top));
        return (left, top, part);
    }

    public Span<byte> Row(int y) => Pixels.AsSpan(y * Width * 4, Width * 4);

    /// <summary>Copies a picture here and lets its border pixels run on around it, so that nothing else shines in at its edges.</summary>
    public void Place(Raster picture, int left, int top, int border)
    {
        for (int y = -border; y < picture.Height + border; y++)
        {
            if (top + y < 0 || top + y >= Height)
                continue;
            var from = picture.Row(Math.Clamp(y, 0, picture.Height - 1));
            var to = Row(top + y);
            for (int x = -border; x < picture.Width + border; x++)
                if (left + x >= 0 && left + x < Width)
                    from.Slice(Math.Clamp(x, 0, picture.Width - 1) * 4, 4).CopyTo(to[((left + x) * 4)..]);
        }
    }

    /// <summary>This picture and its halves, quarters and so on down to one pixel.</summary>
    public List<byte[]> Levels()
    {
        var levels = new List<byte[]> { Pixels };
        for (var level = this; level.Width > 1 || level.Height > 1;)
            levels.Add((level = level.Half()).Pixels);
        return levels;
    }

    private Raster Half()
    {
        var half = new Raster(Math.Max(1, Width / 2), Math.Max(1, Height / 2), new byte[Math.Max(1, Width / 2) * Math.Max(1, Height / 2) * 4]);
        for (int y = 0; y < half.Height; y++)
        {
            Span<byte> upper = Row(Math.Min(2 * y, Height - 1)), lower = Row(Math.Min(2 * y + 1, Height - 1)), to = half.Row(y);
            for (int x = 0; x < half.Width; x++)
            {
                int left = Math.Min(2 * x, Width - 1) * 4, right = Math.Min(2 * x + 1, Width - 1) * 4;
                for (int i = 0; i < 4; i++)
                    to[x * 4 + i] = (byte)((upper[left + i] + upper[right + i] + lower[left + i] + lower[right + i] + 2) / 4);
            }
        }

        return half;
    }
}
