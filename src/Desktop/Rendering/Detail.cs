using Engine.Content;

namespace Desktop.Rendering;

/// <summary>
/// How much of its textures a window can show. The largest level of each is three quarters of its memory, and takes as much of the time
/// until the first picture; a window of half the size never looks at it.
/// </summary>
internal readonly record struct Detail(int Levels)
{
    private const float ViewWidth = 1080, ViewHeight = 1920;

    public static Detail Of(int width, int height) =>
        new(Math.Max(0, (int)MathF.Floor(MathF.Log2(1 / MathF.Min(width / ViewWidth, height / ViewHeight)) + 0.001f)));

    /// <summary>How many levels of it are left out. Letters are drawn from every distance out of one level.</summary>
    public int Skipped(IPixels pixels) => pixels.Channels == 1 ? 0 : Math.Min(Levels, pixels.Levels - 1);
}
