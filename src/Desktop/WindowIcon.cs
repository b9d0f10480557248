using Engine.Content;

namespace Desktop;

/// <summary>Makes the little picture for title bar and task bar out of a sprite.</summary>
internal static class WindowIcon
{
    private const int Level = 1; // half of the sprite's size is plenty

    /// <summary>A square of red, green, blue and alpha bytes, with the sprite in its middle.</summary>
    public static (int Side, byte[] Pixels) Of(Sprite sprite)
    {
        var (left, top, width, height) = (sprite.X >> Level, sprite.Y >> Level, sprite.Width >> Level, sprite.Height >> Level);
        int side = Math.Max(width, height);
        byte[] icon = new byte[side * side * 4];
        int start = ((side - height) / 2 * side + (side - width) / 2) * 4;
        ((IPixels)sprite.Page).Read((level, firstRow, pageWidth, rows, pixels) =>
        {
            if (level != Level)
                return;
            for (int y = Math.Max(top, firstRow); y < Math.Min(top + height, firstRow + rows); y++)
                pixels.AsSpan(((y - firstRow) * pageWidth + left) * 4, width * 4).CopyTo(icon.AsSpan(start + (y - top) * side * 4));
        });

        // Windows want colours that are not multiplied by their alpha.
        for (int i = 0; i < icon.Length; i += 4)
            for (int channel = 0; channel < 3 && icon[i + 3] > 0; channel++)
                icon[i + channel] = (byte)Math.Min(255, icon[i + channel] * 255 / icon[i + 3]);
        return (side, icon);
    }
}
