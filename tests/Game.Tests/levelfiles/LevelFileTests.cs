using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.LevelFiles;

public class LevelFileTests
{
    /// <summary>Every kind of item once, broken into lines here only.</summary>
    private static readonly string Everything = """
        {"$type":"LM","LID":"everything","GW":7,"GH":8,"CGM":{"$type":"CGM","H":8,"W":7,"CMS":[
        {"$type":"CM","BP":{"$type":"BPM","x":0,"y":0}},
        {"$type":"CM","BP":{"$type":"BPM","x":0,"y":2},"BIM":{"$type":"BCBIM","CRT":0,"BIT":0,"KM":{"$type":"KM","KI":3}}},
        {"$type":"CM","BP":{"$type":"BPM","x":1,"y":0},"BIM":{"$type":"WBIM","BIT":1}},
        {"$type":"CM","BP":{"$type":"BPM","x":2,"y":0},"BIM":{"$type":"QMBIM","BIM":{"$type":"BCBIM","CRT":-1,"BIT":0},"BIT":2}},
        {"$type":"CM","BP":{"$type":"BPM","x":3,"y":7},"BIM":{"$type":"TBIM","BIMS":[{"$type":"BCBIM","CRT":9,"BIT":0}],
        "TBP":{"$type":"BPM","x":3,"y":6},"TCM":{"$type":"TCM","CL":1,"CBP":[{"$type":"BPM","x":3,"y":6}],"KI":3},"BIT":3}},
        {"$type":"CM","BP":{"$type":"BPM","x":4,"y":4},"OBIM":{"$type":"EBIM","EPS":[{"$type":"BPM","x":4,"y":4}],"ELMS":[{"$type":"ELM",
        "ECMS":[{"$type":"ECM","BPM":{"$type":"BPM","x":4,"y":4},"BIM":{"$type":"BCBIM","CRT":1,"BIT":0}}]}],"BIT":4}},
        {"$type":"CM","BP":{"$type":"BPM","x":5,"y":5},"BIM":{"$type":"BBIM","CRT":2,"CRC":4,"BIT":5}},
        {"$type":"CM","BP":{"$type":"BPM","x":6,"y":1},"BIM":{"$type":"CBIM","BIMS":[],"TBP":{"$type":"BPM","x":6,"y":0},"BIT":6}}]}}
        """.ReplaceLineEndings("");

    [Fact]
    public void A_level_file_is_written_back_to_the_byte() =>
        Assert.Equal(Everything, LevelModelUtils.Write(LevelModelUtils.Read(Everything)));

    /// <summary>A class is tagged with the capitals of its name.</summary>
    [Fact]
    public void No_two_classes_have_the_same_tag() =>
        Assert.Distinct(((KnownTypesBinder)LevelModelUtils.GetSerializerSettings.SerializationBinder!).KnownTypes
            .Select(type => KnownTypesBinder.ShortenStringToUppercase(type.Name)));

    [Fact]
    public void Position_members_are_read_in_any_case() =>
        Assert.Equal(4, LevelModelUtils.Read(Board("""{"$type":"CM","BP":{"$type":"BPM","X":4,"Y":1}}"""))
            .CellGridModel.CellModels[0].BoardPositionModel.X);

    [Theory]
    [InlineData("", "empty")]
    [InlineData("null", "empty")]
    [InlineData("{\"GW\":7", "end")]
    [InlineData("""{"$type":"System.Object"}""", "not resolved")]
    [InlineData("""{"$type":5}""", "")]
    [InlineData("""{"$type":{"a":1}}""", "")]
    [InlineData("""{"$type":"LM","GW":7,"GH":8}""", "W is 0")]
    [InlineData("""{"$type":"LM","GW":2000000000,"GH":8}""", "GW is 2000000000")]
    [InlineData("""{"$type":"LM","GW":7,"GH":8,"CGM":{"$type":"CGM","W":5,"H":8}}""", "ground is 5 x 8")]
    public void A_malformed_file_says_what_is_wrong(string text, string words) => AssertRefused(text, words);

    [Theory]
    [InlineData("null", "missing")]
    [InlineData("""{"$type":"CM"}""", "no position")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM","x":7,"y":0}}""", "(7, 0), outside")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM","x":0,"y":-1}}""", "(0, -1), outside")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"$type":"CM"}}""", "not compatible")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"BIT":0}}""", "abstract")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"$type":"BCBIM","CRT":10}}""", "colour 10")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"$type":"BCBIM","BIT":3}}""", "Tunnel by its number")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"$type":"QMBIM"}}""", "hides no car")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"$type":"TBIM","BIMS":[{"$type":"TBIM"}],"TBP":{}}}""", "only hold cars")]
    [InlineData("""{"$type":"CM","BP":{"$type":"BPM"},"BIM":{"$type":"CBIM"}}""", "exit has no position")]
    public void A_malformed_cell_says_what_is_wrong(string cell, string words) => AssertRefused(Board(cell), words);

    [Theory]
    [InlineData("028-1a", true)]
    [InlineData("Level_7", true)]
    [InlineData("", false)]
    [InlineData("../save", false)]
    [InlineData("a b", false)]
    [InlineData("é", false)]
    public void Only_plain_seeds_become_file_names(string seed, bool plain)
    {
        if (plain)
            Assert.Equal(seed + ".json", LevelModelUtils.GetFileName(seed));
        else
            Assert.Throws<ArgumentException>(() => LevelModelUtils.GetFileName(seed));
    }

    private static string Board(string cell) =>
        """{"$type":"LM","GW":7,"GH":8,"CGM":{"$type":"CGM","H":8,"W":7,"CMS":[""" + cell + "]}}";

    private static void AssertRefused(string text, string words) =>
        Assert.Contains(words, Assert.Throws<LevelFileException>(() => LevelModelUtils.Read(text)).Message, StringComparison.Ordinal);
}
