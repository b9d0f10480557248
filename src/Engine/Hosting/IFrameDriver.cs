namespace Engine.Hosting;

/// <summary>Takes the place of real time in a window: the window asks it for steps, draws, and lets it look at the result.</summary>
public interface IFrameDriver
{
    /// <summary>Runs the steps up to the next picture, draw list included. False closes the window.</summary>
    bool Advance(GameHost host);

    /// <summary>Called after each picture is drawn, before it is shown.</summary>
    void Drawn(IScreenReader screen);
}

/// <summary>Reads back what the window has just drawn.</summary>
public interface IScreenReader
{
    Snapshot Read();
}

/// <summary>A picture of the window: four bytes a pixel (red, green, blue, alpha), rows from the top.</summary>
public sealed record Snapshot(int Width, int Height, byte[] Pixels)
{
    /// <summary>A part of it, counted from the upper left.</summary>
    public Snapshot Cut(int left, int top, int width, int height)
    {
        byte[] pixels = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
            Pixels.AsSpan(((top + y) * Width + left) * 4, width * 4).CopyTo(pixels.AsSpan(y * width * 4));
        return new Snapshot(width, height, pixels);
    }
}
