using System.Numerics;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class WallTests : GameTest
{
    /// <summary>
    /// V: outer corner, ^: inner corner, - and |: the edge runs on, x: buried. In the order of the picture: upper left, upper right, lower
    /// left, lower right.
    /// </summary>
    [Theory]
    [InlineData("... .#. ...", 1, 1, "VVVV")]
    [InlineData("#.. .#. ..#", 1, 1, "VVVV")]                 // corner to corner is no neighbour
    [InlineData(".... .##. ....", 1, 1, "V-V-")]
    [InlineData(".... .#.. .##. ....", 1, 1, "|^V-")]         // the knee of an L
    [InlineData("..... .###. .#.#. .###. .....", 1, 1, "|^V-")] // a ring, from outside and inside
    [InlineData("..... .###. .#.#. .###. .....", 2, 1, "----")]
    [InlineData("### ### ###", 1, 1, "xxxx")]
    [InlineData("... ... ###", 1, 0, "----")]                 // the exit row ends at the lane
    [InlineData("... #.. ...", 0, 1, "-V-V")]                 // grows out of the wall around the board
    public void Corners_follow_from_the_neighbours(string rows, int x, int y, string corners)
    {
        var board = new TestBoard(rows.Split(' '));
        board.Paths.FindWallIslands();
        var wall = board[x, y].BoardItem!.GetComponent<WallDirectionSetterComponent>()!;
        Assert.Equal(corners, string.Concat(
            Letter(wall.TopLeftCorner), Letter(wall.TopRightCorner), Letter(wall.BottomLeftCorner), Letter(wall.BottomRightCorner)));
    }

    [Theory]
    [InlineData("... .#. ...", 2)]
    [InlineData("..... .#... .##.. .....", 2)]
    [InlineData("..... .###. .#.#. .###. .....", 3)]
    [InlineData("### #.# #.#", 1)]
    [InlineData("#.. .#. ...", 2)] // two walls that only touch at a corner are two
    [InlineData("..... .#... ..#.. .....", 3)]
    [InlineData("### ###", 0)]
    public void Walls_close_around_the_road_without_gaps(string rows, int loops)
    {
        string[] map = rows.Split(' ');
        int height = map.Length, width = map[0].Length;
        var outline = new BoardOutline(0, 0, width - 1, height - 1, (x, y) => map[height - 1 - y][x] == '.');

        Assert.Equal(loops, outline.Loops.Count);
        float area = 0, longest = 0;
        foreach (var loop in outline.Loops)
            for (int i = 0; i < loop.Length; i++)
            {
                var (from, to) = (loop[i].Place, loop[(i + 1) % loop.Length].Place);
                area += (from.X * to.Y - to.X * from.Y) / 2;
                longest = MathF.Max(longest, Vector2.Distance(from, to));
            }

        // Round corners cost a little. What lies left of the line is road, so holes count against it.
        Assert.Equal(rows.Count(cell => cell == '.'), area, 0.25f);
        Assert.InRange(longest, 0, 0.2f);
    }

    private static char Letter(WallCornerType corner) => "V^-|x"[(int)corner];
}
