/*
 * Checks which cells the path finder reaches from the exit below the bottom row, y = 0. Small
 * boards show single rules as text, in which a capital is a car with a free road and a small
 * letter a blocked one. Random boards are compared with DepthFirstFlood at first and after each
 * tap, so the finder's later updates are tested as well as its first search.
 */
using Modules.Contexts.GamePlay.Board;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

public sealed class MazePathFinderTests : GameTest
{
    [Theory]
    [InlineData("RBY GPO", "rby GPO")]
    [InlineData("RB. GP.", "rB. GP.")]
    [InlineData(".R. ### B.Y", ".r. ### B.Y")]
    [InlineData("R.. ##. B..", "R.. ##. B..")]
    [InlineData("R#. .#. Y#G", "r#. .#. Y#G")]
    public void Cars_with_a_free_road_are_awake(string board, string expected) =>
        Assert.Equal(expected, new TestBoard(board.Split(' ')).ToString());

    [Fact]
    public void A_tap_wakes_those_behind_and_undoing_it_puts_them_to_sleep()
    {
        var board = new TestBoard("RB", ".#", "G#");
        Assert.Equal("rb .# G#", board.ToString());

        var car = board[0, 0].BoardItem!;
        // G at the bottom leaves and R finds the way down. B stays asleep, as R still stands
        // between it and the road.
        board.Tap(0, 0);
        Assert.Equal("Rb .# .#", board.ToString());

        board[0, 0].Undo(car);
        var lost = board.Paths.FindPathAfterUndo();
        // The wall at (1, 1) counts as lost too, since walls are reached without being passed. B's
        // cell is missing because R kept the road from ever getting there. Sorting makes the order
        // of the search irrelevant.
        Assert.Equal([new BoardPosition(0, 1), new BoardPosition(1, 1), new BoardPosition(0, 2)], lost.Select(cell => cell.BoardPosition).Order(ByRow));
    }

    [Fact]
    public void Curtains_hide_their_cells_from_the_flood()
    {
        var board = new TestBoard("R", ".", ".");
        board[0, 1].IsBlockedByCurtain = true;
        // The board already found its roads when it was built; they have to go before the search,
        // or the old ones would remain.
        board.Paths.ResetPathProperties();
        board.Paths.FindPathForAllBoard();

        Assert.Equal("r . .", board.ToString());
        Assert.Null(board[0, 2].PathProperties.NextRoad);
    }

    [Fact]
    public void Roads_are_those_of_the_plain_recursion()
    {
        // A fixed seed, so that a failure comes back on the next run.
        var random = new Random(7);
        for (int i = 0; i < 300; i++)
        {
            // Up to 7 cells wide and 8 high, with up to 44 % walls and up to 49 % cars among the
            // rest. Next leaves out its upper bound.
            int width = random.Next(1, 8), walls = random.Next(0, 45), cars = random.Next(0, 50);
            string[] rows = Enumerable.Range(0, random.Next(1, 9)).Select(_ => string.Concat(Enumerable.Range(0, width)
                .Select(_ => random.Next(100) < walls ? '#' : random.Next(100) < cars ? 'R' : '.'))).ToArray();
            var board = new TestBoard(rows);
            var expected = new DepthFirstFlood(board.Grid, board.Stack.BoardToStackRoad);
            AssertRoads(board, expected, "at first");

            while (Free(board).ToList() is { Count: > 0 } free && board.Stack.IsStackEmptyForNewItem())
            {
                var cell = free[random.Next(free.Count)];
                board.Tap(cell.BoardPosition.x, cell.BoardPosition.y);
                // Only after the tap: the flood does not spread from a cell that is still locked
                // by its car.
                expected.GoOnFrom(cell);
                AssertRoads(board, expected, $"after {cell.BoardPosition}");
            }
        }

        static IEnumerable<Cell> Free(TestBoard board) => board.Grid.Cells.Cast<Cell>().Where(cell => cell.BoardItem is { IsEnabled: true });
    }

    private static void AssertRoads(TestBoard board, DepthFirstFlood expected, string when)
    {
        foreach (var cell in board.Grid.Cells)
        {
            var road = cell.PathProperties;
            // The flood has no entry for a cell it never reached, so no path becomes null here.
            // Otherwise the records compare by value, and distance, turns, direction and next road
            // must all agree.
            var actual = road.PathDistance == PathProperties.NoPath
                ? null
                : new DepthFirstFlood.Road(road.PathDistance, road.DirectionChangeCount, road.PathDirection, road.NextRoad!);
            Assert.True(Equals(expected[cell], actual), $"{board}, {when}: {cell.BoardPosition} is {actual}, not {expected[cell]}");
        }
    }

    private static readonly Comparer<BoardPosition> ByRow = Comparer<BoardPosition>.Create((a, b) => (a.y, a.x).CompareTo((b.y, b.x)));
}
