using System.Globalization;

namespace Engine.Content;

/// <summary>The one kind of markup that texts may carry: a colour for some of their letters.</summary>
internal static class ColorTag
{
    private const string Opening = "<color=", Closing = "</color>";

    /// <summary>Reads a tag at the start of the text and returns its length, or 0 if there is none.</summary>
    public static int Read(ReadOnlySpan<char> text, ref int tint)
    {
        if (text.StartsWith(Closing, StringComparison.OrdinalIgnoreCase))
        {
            tint = -1;
            return Closing.Length;
        }

        int end = text.IndexOf('>');
        if (end < 0 || !text.StartsWith(Opening, StringComparison.OrdinalIgnoreCase))
            return 0;
        var value = text[Opening.Length..end].Trim("\"#");
        if (value.Length != 6 || !int.TryParse(value, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int color))
            return 0;
        tint = color;
        return end + 1;
    }
}
