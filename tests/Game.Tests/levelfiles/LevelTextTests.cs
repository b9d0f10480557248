using LevelFormat;
using LevelMaker.Check;
using LevelMaker.Make;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.LevelFiles;

public class LevelTextTests
{
    [Fact]
    public void A_text_is_written_as_it_was_read() =>
        Assert.Equal(LevelTexts.EverythingText, LevelWriter.Write(LevelReader.Read(LevelTexts.EverythingText, 1, "001.txt")));

    [Fact]
    public void A_level_file_holds_the_whole_board()
    {
        var board = LevelTexts.Everything;
        var again = FileBoard.From(LevelModelUtils.Read(LevelFile.Write(board)), board.Seed);
        Assert.Equal(Text(board), Text(again));
    }

    [Theory]
    [InlineData("\"BIM\":{\"$type\":\"BCBIM\",\"CRT\":1,\"BIT\":0,\"KM\":{\"$type\":\"KM\",\"KI\":1}},\"BIT\":2", "a key on a car that is hidden")]
    [InlineData("\"BIMS\":[],\"TBP\":{\"$type\":\"BPM\",\"x\":0,\"y\":0},\"BIT\":3", "without cars")]
    [InlineData("\"EPS\":[{\"$type\":\"BPM\",\"x\":0,\"y\":0},{\"$type\":\"BPM\",\"x\":1,\"y\":1}],\"ELMS\":[{\"$type\":\"ELM\",\"ECMS\":[]}],\"BIT\":4",
        "no rectangle")]
    public void What_a_text_cannot_hold_is_named(string item, string words)
    {
        string tag = item[^1] switch { '2' => "QMBIM", '3' => "TBIM", _ => "EBIM" };
        string file = "{\"$type\":\"LM\",\"GW\":2,\"GH\":2,\"CGM\":{\"$type\":\"CGM\",\"H\":2,\"W\":2,\"CMS\":[{"
            + "\"$type\":\"CM\",\"BP\":{\"$type\":\"BPM\",\"x\":0,\"y\":0},"
            + $"\"{(tag == "EBIM" ? "OBIM" : "BIM")}\":{{\"$type\":\"{tag}\",{item}}}}}]}}}}";
        Assert.Contains(words, Assert.Single(TextLimits.Of(LevelModelUtils.Read(file))), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("part 1\nboard a\nRRR\nRR", "not as long")]
    [InlineData("part 1\nboard a\nRXR", "\"X\" means nothing")]
    [InlineData("part 1\nboard a\nR1R", "nothing says what 1 is")]
    [InlineData("part 1\nboard a\nR1R\n1 tunnel down RRR", "leads off the board")]
    [InlineData("part 1\nboard a\nR.R\nkey 1 at 1,0", "no car at 1,0")]
    [InlineData("part 2", "part 1 should come here")]
    [InlineData("part 1\nboard a\nRRR\nhurry up", "line 4: board a: \"hurry up\"")]
    [InlineData("seconds ten", "line 1: \"ten\" is no number")]
    [InlineData("", "no boards")]
    public void A_wrong_text_says_what_and_where(string text, string words) =>
        Assert.Contains(words, Assert.Throws<LevelTextException>(() => LevelReader.Read(text, 1, "001.txt")).Message, StringComparison.Ordinal);

    [Theory]
    [InlineData("RRR\nBBB", null)]
    [InlineData("RRRB", "1 of its cars is Blue")]
    [InlineData("R#R\n#R#", "the cars at column 0, row 1 and column 2, row 1 never get out")]
    [InlineData("RBRBB\nelevator 0,0 r", "never gets a road")]
    [InlineData("...POVG\n######Y\nYGVOPRB\nB######\nRPOVGYB\n######R", "no way to win")]
    [InlineData("1..\n...\nRRR\n1 tunnel down RRR", "no car stands in front of it")]
    [InlineData("1\nR\nR\nR\n1 tunnel down RRR curtain 1 key 4", "no car carries that key")]
    public void The_checker_names_what_is_wrong(string rows, string? words)
    {
        var complaints = Checker.Check(LevelTexts.Board(rows));
        if (words is null)
            Assert.Empty(complaints);
        else
            Assert.Contains(words, Assert.Single(complaints), StringComparison.Ordinal);
    }

    /// <summary>As a wall it would be drawn, measured and played as what it isn't.</summary>
    [Fact]
    public void A_blocker_that_the_maker_does_not_know_is_an_error()
    {
        var level = LevelModelUtils.Read(LevelFile.Write(LevelTexts.Board("RRR")));
        level.CellGridModel.CellModels[0].BoardItemModel = new BarrierBoardItemModel();

        Assert.Contains("the kind Barrier", Assert.Throws<LevelTextException>(() => FileBoard.From(level, "a")).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void The_checker_wants_easier_boards_for_retries()
    {
        const string Easy = "board easy\nRRR....\n", Hard = "board hard\nRBYGVOP\nBYGVOPR\nYGVOPRB\n";
        Assert.Empty(Checker.Check(LevelReader.Read("part 1\n" + Hard + Easy, 0, "001.txt")));
        Assert.Contains("hard: it is harder than easy", Assert.Single(Checker.Check(LevelReader.Read("part 1\n" + Easy + Hard, 0, "001.txt"))),
            StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(20, "###R/###R", true)]
    [InlineData(20, "R###/R###", true)]
    [InlineData(20, "##RR/RR##", false)]
    [InlineData(21, "###R/###R", false)]
    public void Levels_near_each_other_may_not_share_their_hedges(int later, string rows, bool shared) =>
        Assert.Equal(shared, Neighbours.Check(Level(later, rows), [Level(1, "###R/###R")]).Any());

    private static Level Level(int number, string rows) =>
        new() { Number = number, Parts = { new() { LevelTexts.Board(rows.Replace('/', '\n')) } } };

    private static string Text(Board board) =>
        LevelWriter.Write(new Level { Parts = { new() { board } } }).Replace("  // with a word about it", "", StringComparison.Ordinal);
}
