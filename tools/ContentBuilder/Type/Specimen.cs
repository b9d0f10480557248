using System.Numerics;
using Engine.Content;
using SkiaSharp;

namespace ContentBuilder.Type;

/// <summary>
/// Draws texts from the baked page in the way the game's shader does: first all drops, then all outlines, then all
/// letters. It shows how type will look before there is a window.
/// </summary>
public sealed class Specimen(Font font, int width, int height, uint ground)
{
    private readonly Vector3[] _pixels = Enumerable.Repeat(Rgb(ground), width * height).ToArray();
    private readonly TextLayout _layout = new(font);
    private byte[] _page = [];

    public static void Write(string baked, string file)
    {
        var specimen = new Specimen(Fonts.Open(Path.Combine(baked, "Type")), 1080, 1240, 0x7A63C2);
        specimen.Text("Well done!", 540, 110, 180, 0xFFF0A0, 0xA2480F, 0.07f);
        specimen.Text("Play on 250", 540, 270, 92, 0xFFFFFF, 0x9C3F12, 0.1f);
        specimen.Text("Level 24", 540, 390, 80, 0xFFF9E6, 0x143A7A, 0.1f);
        specimen.Text("Give up  To Va AVATAR", 540, 490, 60, 0xFFFFFF, 0x2C1D52, 0.1f);
        specimen.Text("Four cars wait inside.", 540, 570, 58, 0xFFF6E2, 0, 0);
        specimen.Text("1,250   12:40   x3   50 %", 540, 640, 46, 0xFFF6E2, 0, 0);
        specimen.Text("Next life in 12:40 – Ärger über Çiğdem, coração, été", 540, 700, 34, 0xFFF6E2, 0, 0);
        specimen.Text("Player 7F3K 92QD – the quick brown fox jumps over the lazy dog", 540, 745, 28, 0xFFF6E2, 0, 0);
        specimen.Text("Privacy and terms in a small window, half the size", 540, 775, 15, 0xFFF6E2, 0, 0);
        specimen.Text("R8&@", 540, 1000, 400, 0xFFF9E6, 0x143A7A, 0.1f);
        specimen.Save(file);
    }

    private void Text(string text, float x, float y, float size, uint fill, uint outline, float width)
    {
        _layout.Arrange(text, new TextOptions(size));
        font.Read((level, _, _, _, pixels) => { if (level == 0) _page = pixels.ToArray(); });
        if (width > 0)
            Pass(outline, width, 0.07f * size);
        if (width > 0)
            Pass(outline, width, 0);
        Pass(fill, 0, 0);

        void Pass(uint color, float grow, float drop)
        {
            foreach (var glyph in _layout.Glyphs)
                if (glyph.Glyph.IsVisible)
                    Letter(glyph, new(x, y + drop), Rgb(color), grow);
        }
    }

    private void Letter(in PlacedGlyph glyph, Vector2 at, Vector3 color, float grow)
    {
        float left = at.X + glyph.LowerLeft.X, right = at.X + glyph.UpperRight.X, top = at.Y - glyph.UpperRight.Y, bottom = at.Y - glyph.LowerLeft.Y;
        for (int y = (int)top; y < bottom; y++)
            for (int x = (int)left; x < right; x++)
            {
                var place = new Vector2((x + 0.5f - left) / (right - left), (y + 0.5f - top) / (bottom - top));
                if (place.X is < 0 or > 1 || place.Y is < 0 or > 1 || x < 0 || y < 0 || x >= width || y >= height)
                    continue;
                float distance = (Sample(glyph.Glyph.Low + (glyph.Glyph.High - glyph.Glyph.Low) * place) - 0.5f) * 2 * font.Spread;
                float cover = Math.Clamp((distance + grow) * glyph.Size + 0.5f, 0, 1);
                ref var pixel = ref _pixels[y * width + x];
                pixel = Vector3.Lerp(pixel, color, cover);
            }
    }

    private float Sample(Vector2 place)
    {
        var pixel = place * new Vector2(font.Width, font.Height) - new Vector2(0.5f);
        var (x, y) = ((int)MathF.Floor(pixel.X), (int)MathF.Floor(pixel.Y));
        var (right, down) = (pixel.X - x, pixel.Y - y);
        float At(int x, int y) => _page[Math.Clamp(y, 0, font.Height - 1) * font.Width + Math.Clamp(x, 0, font.Width - 1)] / 255f;
        return float.Lerp(float.Lerp(At(x, y), At(x + 1, y), right), float.Lerp(At(x, y + 1), At(x + 1, y + 1), right), down);
    }

    private void Save(string file)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        bitmap.Pixels = Array.ConvertAll(_pixels, p => new SKColor((byte)(p.X * 255), (byte)(p.Y * 255), (byte)(p.Z * 255)));
        using var to = File.Create(file);
        bitmap.Encode(to, SKEncodedImageFormat.Png, 100);
    }

    private static Vector3 Rgb(uint color) => new Vector3(color >> 16 & 255, color >> 8 & 255, color & 255) / 255;
}
