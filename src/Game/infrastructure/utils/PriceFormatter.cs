using System.Globalization;

namespace Modules.Infrastructure;

public static class PriceFormatter
{
    /// <summary>12 345</summary>
    public static string FormatNumberWithSpaces(int number) => number.ToString("N0", CultureInfo.InvariantCulture).Replace(',', ' ');

    /// <summary>The typeface has no lira sign, so "₺29,99" becomes "29,99 TL".</summary>
    public static string ConvertToTurkishLira(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        string[] pieces = text.Split('₺');
        return pieces.Length == 2 ? $"{pieces[1].Trim()} TL" : text;
    }
}
