namespace Engine.Content;

/// <summary>A picture that the graphics card holds. The window keeps one texture for each, made when it is first drawn.</summary>
public interface ITexture
{
    string Name { get; }

    int Width { get; }

    int Height { get; }

    /// <summary>Whether it goes on beyond its edges.</summary>
    bool Repeats { get; }
}

/// <summary>A texture whose pixels are ready to be read; without a window nobody ever asks for them.</summary>
public interface IPixels : ITexture
{
    /// <summary>How many levels there are, each half as large as the one before.</summary>
    int Levels { get; }

    /// <summary>Bytes a pixel: 4 for premultiplied colours, 1 for a field of numbers.</summary>
    int Channels { get; }

    /// <summary>Hands over the pixels, the largest level first. May run on any thread.</summary>
    void Read(RowReader reader);
}
