using Engine.Content;
using Engine.Tests.Storage;

namespace Engine.Tests.Content;

/// <summary>A typeface for sums in the head: every letter is half as wide as a line is high, V moves 0.1 under A.</summary>
internal static class TestFont
{
    public static readonly Font Half = Make([('A', [(1, -0.1f)]), ('V', []), ('b', []), (' ', []), ('5', [])]);

    private static Font Make((char Code, (int, float)[] Kerns)[] letters)
    {
        using var folder = new TemporaryFolder();
        using (var file = File.Create(folder["half.font"]))
            Font.Write(file, 4, 4, 0.1f, 0.8f,
                [.. letters.Append(('\0', [])).Select(letter =>
                    new GlyphEntry(letter.Item1, 0.5f, -0.1f, -0.1f, 0.7f, 0.9f, 0, 0, letter.Item1 == ' ' ? 0 : 4, 4, letter.Item2))],
                [new byte[16]]);
        return Font.Open(folder["half.font"]);
    }
}
