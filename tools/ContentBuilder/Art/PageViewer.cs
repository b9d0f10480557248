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
            page.Read((level, width, height, pixels) =>
            {
                if (level > 0) return;
                using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
                pixels.CopyTo(bitmap.GetPixelSpan());
                using var file = File.Create(Path.Combine(folder, page.Name + ".png"));
                bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
            });
        }
    }
}
