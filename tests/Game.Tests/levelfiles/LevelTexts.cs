using LevelFormat;

namespace Game.Tests.LevelFiles;

internal static class LevelTexts
{
    /// <summary>Every kind of item once.</summary>
    public const string EverythingText = """
        difficulty hard
        seconds 120
        solved 0.5

        part 1

        board everything  // with a word about it
        .1...2.
        .R...B.
        .R..BBB
        .R..YYY
        ....#bG
        .......
        3....rG
        G.....T
        1 tunnel down RRB curtain 3 key 2
        2 tunnel down B
        3 crossroad YYY
        key 2 at 6,0
        elevator 4,4 TTB/.gG B../..G

        """;

    public static Board Everything => LevelReader.Read(EverythingText, 1, "001.txt").Parts[0][0];

    /// <summary>A board of a few cells from its rows and the lines below them.</summary>
    public static Board Board(string text) => LevelReader.Read("part 1\nboard test\n" + text, 1, "test").Parts[0][0];
}
