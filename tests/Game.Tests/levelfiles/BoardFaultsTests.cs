using Game.Tests.Play;
using LevelFormat;
using LevelMaker.Play;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.LevelFiles;

public sealed class BoardFaultsTests
{
    public static TheoryData<string, string, Action<LevelModel>> Faults => new()
    {
        { "a car without a colour", "without a colour", level => Find<BasicCarBoardItemModel>(level).BasicCarType = BasicCarType.Black },
        { "and one in a tunnel", "without a colour", level =>
            ((BasicCarBoardItemModel)Find<TunnelBoardItemModel>(level).BoardItemModels[0]).BasicCarType = BasicCarType.Black },
        { "a key that nobody makes", "has key 99", level => Find<BasicCarBoardItemModel>(level).KeyModel = new KeyModel { KeyId = 99 } },
        { "a curtain without its key", "no car carries that key", level => Find<TunnelBoardItemModel>(level).TunnelCurtainModel!.KeyId = 5 },
        { "a curtain of two thousand million cells", "one piece for each cell", level =>
            Find<TunnelBoardItemModel>(level).TunnelCurtainModel!.CurtainLength = 2_000_000_000 },
        { "a tunnel far from its exit", "not beside it", level =>
            Find<TunnelBoardItemModel>(level).TargetBoardPosition = new BoardPositionModel { X = 6, Y = 0 } },
        { "a crossroad in mid-board", "belongs at column 0 or 6", level => CellOf<CrossroadBoardItemModel>(level).BoardPositionModel.X = 3 },
        { "cars for cells beside a lift", "outside its block", level => Elevator(level).ElevatorPositions.RemoveAt(3) },
        { "a board that is too broad", "room for 7 and 8", level => level.GridWidth = level.CellGridModel.Width = 8 },
        { "a board that is too high", "room for 7 and 8", level => level.GridHeight = level.CellGridModel.Height = 9 },
        { "a lift below a wall", "never leaves", level =>
            level.CellGridModel.CellModels.First(cell => cell.OverBoardItemModel is not null).BoardItemModel = new WallBoardItemModel() },
    };

    [Fact]
    public void A_sound_board_has_none() => Assert.Empty(BoardFaults.Of(Everything()));

    [Theory]
    [MemberData(nameof(Faults))]
    public void What_can_not_be_played_is_refused_in_words_but_can_be_opened(string what, string words, Action<LevelModel> spoil)
    {
        var level = Everything();
        spoil(level);

        Assert.Contains(BoardFaults.Of(level), fault => fault.Contains(words, StringComparison.Ordinal));
        Assert.True(LevelModelUtils.Read(LevelModelUtils.Write(level)) is not null, what);
    }

    /// <param name="rows">From the top.</param>
    /// <param name="words">None for a board that can be won.</param>
    [Theory]
    [InlineData("###", "no cars")]
    [InlineData("RRRBB", "2 of its cars are Blue")]
    [InlineData("1.2\nR.R\nRBB\n1 tunnel down B curtain 1 key 3\n2 tunnel down BBB curtain 1 key 3\nkey 3 at 1,0",
        "column 2, row 2 has a curtain that never opens")]
    [InlineData("1.\nR.\nRR\n1 tunnel down BBB curtain 1 key 1\nkey 1 at 0,1", "column 0, row 2 has a curtain that never opens")]
    [InlineData("1.2\nR.R\nR..\n1 tunnel down B curtain 1 key 1\n2 tunnel down BB curtain 1 key 2\nkey 2 at 0,1\nkey 1 at 2,1",
        "column 2, row 2 has a curtain that never opens")]
    [InlineData("1.2\nR.R\nR..\n1 tunnel down B curtain 1 key 1\n2 tunnel down BB curtain 1 key 2\nkey 2 at 0,1\nkey 1 at 0,0", null)]
    [InlineData("1R\nB.\nRB\n1 tunnel right RB curtain 1 key 1\nkey 1 at 0,0", null)]
    [InlineData("1.\nB.\nRB\n1 tunnel right RRB curtain 1 key 1\nkey 1 at 0,0", "nothing ever calls its cars")]
    [InlineData("BR#\nR#R\nBB#", "column 2, row 1 never get out")]
    [InlineData("#R#\nRB#\nBBR", null)]
    [InlineData(".r.\n...\nRR.", "column 1, row 2 never get out")]
    [InlineData(".r.\n.R.\nR..", null)]
    [InlineData("#1#\n#R#\n.#.\n1 tunnel down RR", "column 1, row 2 never get out")]
    [InlineData("1R#\n..#\n#R.\n1 tunnel right R", null)]
    [InlineData("1.\n.B\nBB\n1 tunnel down RR\nelevator 0,1 R", null)]
    [InlineData("1.\n.B\nBB\n1 tunnel down RRR\nelevator 1,1 Y Y Y", "nothing ever calls its cars")]
    [InlineData("1#\n.R\nB#\nBB\n1 tunnel down R\nelevator 0,2 R.", "column 0, row 3 never get out")]
    [InlineData("3......\n#RBB...\n3 crossroad RRB", "column 0, row 1 never get out")]
    [InlineData("3......\n.RBB...\n3 crossroad RRB", null)]
    [InlineData("R#\nRB\nelevator 0,0 B/R B/.", null)]
    [InlineData("#.\nr#\n.R\nelevator 0,1 R", "column 0, row 1 never get out")]
    [InlineData("RR.\nelevator 1,0 .\nelevator 2,0 r", null)]
    [InlineData("RR\nelevator 0,0 r.", "column 0, row 0 never get out")]
    public void A_board_that_nobody_can_win_is_refused(string rows, string? words)
    {
        var faults = BoardFaults.Of(LevelModelUtils.Read(LevelFile.Write(LevelTexts.Board(rows))));
        if (words is null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, fault => fault.Contains(words, StringComparison.Ordinal));
    }

    [Fact]
    public void A_car_that_comes_up_behind_a_wall_is_walled_in()
    {
        var level = LevelModelUtils.Read(LevelFile.Write(LevelTexts.Board("#.#\n#R#\nelevator 1,0 R/B R/B")));
        Elevator(level).ElevatorLayerModels[^1].ElevatorContentModels.Single(content => content.BoardPositionModel.Y == 0).BoardItemModel =
            new WallBoardItemModel();
        Assert.Equal("the cars at column 1, row 1 never get out, whoever leaves before them", BoardFaults.Of(level)[^1]);
    }

    /// <summary>The level maker's rules play the same boards by chance. In boxes that a lift brings up they may lose cars that could have left.</summary>
    [Fact]
    public void Only_boards_that_can_never_be_emptied_are_refused()
    {
        var dice = new Dice(1);
        int refused = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var board = RandomBoardsTests.RandomBoard(seed, ref dice);
            RandomBlockers.AddTo(board, ref dice);
            var rules = new Rules(board);
            bool canBeEmptied = Enumerable.Range(0, 20).Any(run => Measure.AlwaysEmpties(rules, runs: 1, (ulong)run));
            bool isRefused = BoardFaults.Of(LevelModelUtils.Read(LevelFile.Write(board))).Any(fault => fault.Contains("never", StringComparison.Ordinal));
            if (isRefused ? canBeEmptied : !canBeEmptied && board.Elevators.Count == 0)
                Assert.Fail($"{(isRefused ? "Refused" : "Accepted")}:\n{LevelWriter.Write(new Level { Parts = { new() { board } } })}");
            refused += isRefused ? 1 : 0;
        }

        Assert.True(refused > 100, $"Only {refused} were refused: the run hardly tested any.");
    }

    private static LevelModel Everything() => LevelModelUtils.Read(LevelFile.Write(LevelTexts.Everything));

    private static CellModel CellOf<T>(LevelModel level) where T : BoardItemModel => level.CellGridModel.CellModels.First(cell => cell.BoardItemModel is T);

    private static ElevatorBoardItemModel Elevator(LevelModel level) =>
        level.CellGridModel.CellModels.Select(cell => cell.OverBoardItemModel).OfType<ElevatorBoardItemModel>().First();

    private static T Find<T>(LevelModel level) where T : BoardItemModel => (T)CellOf<T>(level).BoardItemModel!;
}
