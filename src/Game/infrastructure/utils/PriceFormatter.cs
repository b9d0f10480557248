using System.Globalization;

namespace Modules.Infrastructure;

public static class PriceFormatter
{
    /// <summary>12 345, with a blank at which no line breaks.</summary>
    public static string FormatNumberWithSpaces(int number) => number.ToString("N0", CultureInfo.InvariantCulture).Replace(',', '\u00A0');

    /// <summary>The typeface has no lira sign, so "₺29,99" becomes "29,99 TL".</summary>
    public static string ConvertToTurkishLira(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        string[] pieces = text.Split('₺', StringSplitOptions.TrimEntries);
        return pieces.Length == 2 ? $"{(pieces[1].Length > 0 ? pieces[1] : pieces[0])} TL" : text; // some write the sign behind
    }
}
