using LevelFormat;
using LevelMaker.Play;

namespace Game.Tests.LevelFiles;

/// <summary>The level maker's fast rules, told as boards before and after some taps.</summary>
public class RulesTests
{
    /// <param name="after">Free cars as letters, blocked ones as +, closed boxes as ?.</param>
    [Theory]
    [InlineData("cars behind others or behind walls wait", "RBR/Y#G/...", "", "+++/Y#G/...")]
    [InlineData("a car's cell is a road once it has left", "RRR/BBB", "1,0", "+R+/B.B")]
    [InlineData("boxes open beside the cell, not across a corner", "gBb/bYb", "1,0", "?B?/B.B")]
    [InlineData("a tunnel sends its next car", "1./R./1 tunnel down BY", "0,0", "#./B.")]
    [InlineData("a tunnel ends", "1./R./1 tunnel down B", "0,0 0,0", "#./..")]
    [InlineData("a crossroad fills its empty cell", "1......./......../1 crossroad BY", "", "#......./B.......")]
    [InlineData("an elevator waits for its last car", "RB/../elevator 0,1 YG", "0,1", ".B/..")]
    [InlineData("a layer rises", "RB/../elevator 0,1 YG", "0,1 1,1", "YG/..")]
    [InlineData("a risen layer closes the road again", "G/R/elevator 0,0 Y", "0,0", "+/Y")]
    [InlineData("a curtain covers", "1./R./bG/1 tunnel down YY curtain 2 key 5/key 5 at 1,0", "", "#./+./?G")]
    [InlineData("its key opens it, and a box at its foot", "1./R./bG/1 tunnel down YY curtain 2 key 5/key 5 at 1,0", "1,0", "#./R./B.")]
    public void Taps_change_the_board(string what, string before, string taps, string after)
    {
        var board = LevelTexts.Board(before.Replace('/', '\n'));
        Assert.True(after == Picture(board, Play(board, taps)), what);
    }

    [Theory]
    [InlineData("RRR", "0,0 1,0 2,0", 0)]
    [InlineData("RBRBYRB", "0,0 1,0 2,0 3,0 4,0 5,0", 3)]
    [InlineData("RBYGVOP", "0,0 1,0 2,0 3,0 4,0 5,0 6,0", 7)]
    public void Three_of_a_colour_leave_the_holder(string row, string taps, int held)
    {
        var state = Play(LevelTexts.Board(row), taps);
        Assert.Equal((held, held == 0, held == 7), (state.Held, state.IsWon, state.IsLost));
    }

    private static BoardState Play(Board board, string taps)
    {
        var rules = new Rules(board);
        var state = rules.Start;
        foreach (string tap in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            ulong cell = Rules.Cell(tap[0] - '0' + (tap[2] - '0') * board.Width);
            Assert.NotEqual(0UL, rules.Free(state) & cell);
            rules.Tap(ref state, cell);
        }

        return state;
    }

    private static string Picture(Board board, BoardState state)
    {
        ulong free = new Rules(board).Free(state);
        var letters = Enumerable.Range(0, board.Items.Length)
            .Select(index => Rules.Cell(index) is var cell && (free & cell) != 0 ? Colours.Letter(state.ColourAt(cell))
            : (state.Cars & cell) != 0 ? '+' : (state.Boxes & cell) != 0 ? '?' : board.Items[index] is Wall or Feeder ? '#' : '.');
        return string.Join('/', letters.Chunk(board.Width).Reverse().Select(row => new string(row)));
    }
}
