using Engine.Hosting;

namespace Engine.Staging;

/// <summary>Puts pictures of a motion side by side, at half their size, so that it can be judged at a glance.</summary>
public static class FilmStrip
{
    private const int Gap = 4;
    private const int WidestRow = 2200;

    public static Snapshot Join(IReadOnlyList<Snapshot> pictures)
    {
        int width = pictures.Max(picture => picture.Width) / 2;
        int height = pictures.Max(picture => picture.Height) / 2;
        int columns = Math.Clamp(WidestRow / (width + Gap), 1, pictures.Count);
        int rows = (pictures.Count + columns - 1) / columns;
        columns = (pictures.Count + rows - 1) / rows; // equally long rows
        var strip = new Snapshot(columns * (width + Gap) - Gap, rows * (height + Gap) - Gap, []);
        strip = strip with { Pixels = new byte[strip.Width * strip.Height * 4] };
        for (int i = 0; i < pictures.Count; i++)
            Place(pictures[i], strip, i % columns * (width + Gap), i / columns * (height + Gap));
        return strip;
    }

    private static void Place(Snapshot picture, Snapshot strip, int left, int top)
    {
        int row = picture.Width * 4;
        for (int y = 0; y < picture.Height / 2; y++)
        {
            int from = 2 * y * row;
            int to = ((top + y) * strip.Width + left) * 4;
            for (int x = 0; x < picture.Width / 2; x++, from += 8, to += 4)
                for (int channel = 0; channel < 4; channel++)
                    strip.Pixels[to + channel] = (byte)((picture.Pixels[from + channel] + picture.Pixels[from + 4 + channel]
                        + picture.Pixels[from + row + channel] + picture.Pixels[from + row + 4 + channel]) / 4);
        }
    }
}
