using SkiaSharp;

namespace LevelMaker.Sheets;

/// <summary>Captions in dots, three by five a letter: enough for a sheet, and no typeface is needed.</summary>
internal static class PixelText
{
    private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyz-%. ";

    /// <summary>The rows of each letter from the top, three bits each.</summary>
    private static readonly int[] Rows =
    [
        0x7B6F, 0x2C97, 0x73E7, 0x73CF, 0x5BC9, 0x79CF, 0x79EF, 0x7249, 0x7BEF, 0x7BCF,
        0x2BED, 0x6BAE, 0x3923, 0x6B6E, 0x79A7, 0x79A4, 0x396B, 0x5BED, 0x7497, 0x126A, 0x5BAD, 0x4927, 0x5FED,
        0x6B6D, 0x2B6A, 0x6BA4, 0x2B73, 0x6BAD, 0x388E, 0x7492, 0x5B6F, 0x5B6A, 0x5BFD, 0x5AAD, 0x5A92, 0x72A7,
        0x01C0, 0x52A5, 0x0002, 0x0000,
    ];

    public static void Draw(SKCanvas canvas, string text, float x, float y)
    {
        using var paint = new SKPaint { Color = SKColors.White };
        foreach (char letter in text.ToLowerInvariant())
        {
            int rows = Letters.IndexOf(letter) is var index and >= 0 ? Rows[index] : 0;
            for (int dot = 0; dot < 15; dot++)
                if ((rows >> (14 - dot) & 1) != 0)
                    canvas.DrawRect(x + dot % 3 * 2, y + dot / 3 * 2, 2, 2, paint);
            x += 8;
        }
    }
}
