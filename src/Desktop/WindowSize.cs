namespace Desktop;

/// <summary>How large the window is at first: as large to the eye on every display, and never larger than there is room.</summary>
public static class WindowSize
{
    private const int Width = 540, Height = 960;
    private const float Steps = 4;
    private const float MostOfDisplay = 7f / 8; // beside the window stand its title and whatever else is open

    /// <param name="scale">How many of the display's pixels do for one of a plain one.</param>
    public static (int Width, int Height) On(int displayWidth, int displayHeight, float scale)
    {
        float steady = MathF.Max(1, MathF.Round(scale * Steps) / Steps); // displays measure themselves poorly
        float times = MathF.Min(steady, MathF.Min(displayWidth * MostOfDisplay / Width, displayHeight * MostOfDisplay / Height));
        return ((int)(Width * times), (int)(Height * times));
    }
}
