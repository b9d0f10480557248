namespace Engine.Content;

/// <summary>
/// Something with pixels. The window keeps one texture of the graphics card for each, filled when it is first drawn; without a
/// window nobody ever asks for the pixels.
/// </summary>
public interface ITexture
{
    string Name { get; }

    int Width { get; }

    int Height { get; }

    /// <summary>How many levels there are, each half as large as the one before.</summary>
    int Levels { get; }

    /// <summary>Whether it goes on beyond its edges.</summary>
    bool Repeats { get; }

    /// <summary>Hands over the pixels, the largest level first. May run on any thread.</summary>
    void Read(LevelReader reader);
}
