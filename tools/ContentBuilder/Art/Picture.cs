using System.Numerics;
using Engine.Content;
using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder.Art;

/// <summary>One future sprite: what is drawn, from which part of the drawing, and what the game must know about it.</summary>
public sealed record Picture(IReadOnlyList<string> Names, string Svg, SKRect Box)
{
    private const int Overhang = 32;

    /// <summary>Pixels of the drawing that make one unit of the world.</summary>
    public required float Unit { get; init; }

    public float Scale { get; init; } = 1;

    public Margins Slices { get; init; }

    public Vector2 Lift { get; init; }

    public Vector2? Middle { get; init; }

    /// <summary>A part keeps only the rectangle it fills, and its place by the pivot.</summary>
    public bool IsPart { get; init; }

    public Raster Draw()
    {
        using var document = new SKSvg();
        var picture = document.FromSvg(Svg) ?? throw new InvalidDataException($"{Names[0]} cannot be drawn");
        var box = IsPart ? SKRect.Inflate(Box, Overhang, Overhang) : Box;
        using var bitmap = new SKBitmap(new SKImageInfo(
            (int)MathF.Ceiling(box.Width * Scale), (int)MathF.Ceiling(box.Height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(Scale);
            // The document's picture begins at the corner of its view box.
            canvas.Translate(Box.Left - box.Left, Box.Top - box.Top);
            canvas.DrawPicture(picture);
        }

        var raster = new Raster(bitmap.Width, bitmap.Height, bitmap.Bytes);
        if (!IsPart)
            return raster;
        var (x, y, part) = raster.Trimmed();
        return part with { X = x / Scale + box.Left, Y = y / Scale + box.Top };
    }

    /// <summary>The head's entry for this picture once it lies on its page.</summary>
    public SpriteEntry Entry(string name, Raster raster, int x, int y)
    {
        var size = IsPart ? new Vector2(raster.Width, raster.Height) / Scale : new Vector2(Box.Width, Box.Height);
        var corner = IsPart ? new Vector2(raster.X, raster.Y) : new Vector2(Box.Left, Box.Top);
        var middle = (Middle ?? new(Box.MidX, Box.MidY)) - corner;
        return new(name, x, y, raster.Width, raster.Height, size / Unit, new(middle.X / size.X, 1 - middle.Y / size.Y),
            new(Slices.Left / Unit, Slices.Top / Unit, Slices.Right / Unit, Slices.Bottom / Unit), Lift / Unit);
    }
}
