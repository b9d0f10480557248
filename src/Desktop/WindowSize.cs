namespace Desktop;

/// <summary>How large the window is at first: as large to the eye on every display, and never larger than there is room.</summary>
public static class WindowSize
{
    private static readonly (int Width, int Height) Upright = (540, 960), Wide = (1280, 800);

    private const float Steps = 4;
    private const float MostOfDisplay = 7f / 8; // beside the window stand its title and whatever else is open

    /// <param name="scale">How many of the display's pixels do for one of a plain one.</param>
    /// <param name="isWide">For the level editor.</param>
    public static (int Width, int Height) On(int displayWidth, int displayHeight, float scale, bool isWide = false)
    {
        var (width, height) = isWide ? Wide : Upright;
        float steady = MathF.Max(1, MathF.Round(scale * Steps) / Steps); // displays measure themselves poorly
        float times = MathF.Min(steady, MathF.Min(displayWidth * MostOfDisplay / width, displayHeight * MostOfDisplay / height));
        return ((int)(width * times), (int)(height * times));
    }
}
