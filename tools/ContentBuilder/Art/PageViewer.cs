using Engine.Content;
using SkiaSharp;

namespace ContentBuilder.Art;

/// <summary>Turns baked pages back into PNG files, for the eyes of whoever works on them.</summary>
public static class PageViewer
{
    public static void Write(string baked, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var page in ArtIndex.Open(Path.Combine(baked, "Art")).Pages)
        {
            Console.WriteLine($"{page.Name,-24} {page.Width,4} x {page.Height,-4} {page.Sprites.Count,4} sprites");
            using var bitmap = new SKBitmap(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            page.Read((level, top, width, _, pixels) =>
            {
                if (level == 0)
                    pixels.AsSpan().CopyTo(bitmap.GetPixelSpan()[(top * width * 4)..]);
            });
            using var file = File.Create(Path.Combine(folder, page.Name + ".png"));
            bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
        }
    }
}
