using System.Globalization;
using Engine.Scenes;

namespace Engine.Hosting;

/// <summary>A rectangle of the screen in pixels, origin at the lower left.</summary>
public readonly record struct PixelArea(float X, float Y, float Width, float Height);

/// <summary>The window's drawable area in pixels.</summary>
public sealed class Screen(int width, int height)
{
    private const float Shape = 9f / 16;

    public event Action? Resized;

    public int Width { get; private set; } = Math.Max(1, width);

    public int Height { get; private set; } = Math.Max(1, height);

    public float Aspect => (float)Width / Height;

    /// <summary>The largest upright 9:16 area in the middle: all that matters is inside, scenery fills the rest.</summary>
    public PixelArea View => AreaOf(Shape);

    /// <summary>The largest area in the middle that is so many times as wide as high.</summary>
    public PixelArea AreaOf(float shape)
    {
        float width = Math.Min(Width, Height * shape);
        float height = width / shape;
        return new PixelArea((Width - width) / 2, (Height - height) / 2, width, height);
    }

    /// <summary>Reads "540x960".</summary>
    public static bool TryReadSize(string text, out int width, out int height)
    {
        string[] sides = text.Split('x');
        (width, height) = (0, 0);
        return sides.Length == 2
            && int.TryParse(sides[0], NumberStyles.None, CultureInfo.InvariantCulture, out width) && width > 0
            && int.TryParse(sides[1], NumberStyles.None, CultureInfo.InvariantCulture, out height) && height > 0;
    }

    /// <summary>A minimised window has no size: then the last one stays.</summary>
    public void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || (width == Width && height == Height))
            return;
        (Width, Height) = (width, height);
        foreach (var handler in Delegate.EnumerateInvocationList(Resized))
            Guard.Run(handler, static call => call());
    }
}
