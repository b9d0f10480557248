/*
 * Checks where a garden's plants stand, outside the board and on its walls. Grow plants the
 * outside for one seed and one window width, so that two gardens can be compared place by place.
 * The wall test builds a board from text, finds its wall islands and plants each wall under many
 * seeds. Both read the places from the layout's Plants.
 */
using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class GardenLayoutTests : GameTest
{
    [Fact]
    public void A_wider_window_shows_more_of_the_same_garden_and_another_level_has_another_one()
    {
        var narrow = Grow(seed: 7, halfWidth: 8);
        var wide = Grow(seed: 7, halfWidth: 16);

        Assert.NotEmpty(narrow);
        // The narrow window leaves out only what its edge would cut.
        Assert.Equal(wide.Where(IsWellInside), narrow.Where(IsWellInside));
        Assert.True(wide.Count > narrow.Count);
        Assert.NotEqual(narrow, Grow(seed: 8, halfWidth: 8));

        // The narrow window ends 8 from the middle at x = 3, so places within 6.5 keep 1.5 away
        // from its edge.
        static bool IsWellInside(Vector2 place) => MathF.Abs(place.X - 3) < 6.5f;
    }

    [Theory]
    [InlineData("... .#. ...", false)]
    [InlineData(".... .##. .... ....", false)]
    [InlineData(".... .#.. .#.. ....", false)]
    [InlineData("...... .#..#. .####. .#..#. ......", false)] // knees
    [InlineData("..... ..#.. .###. ..#.. .....", false)]
    [InlineData("..... .###. .###. .###. .....", true)]
    public void Each_wall_has_a_flower_and_wide_ones_have_more_and_none_hangs_over_the_road(string rows, bool isWide)
    {
        var board = new TestBoard(rows.Split(' '));
        board.Paths.FindWallIslands();
        var outline = new BoardOutline(0, 0, board.Grid.Width - 1, board.Grid.Height - 1, (x, y) => board[x, y].BoardItem is null);
        List<int> counts = [];
        // The seed decides whether a wall gets more than its one flower, so a single garden would
        // show little.
        for (int seed = 1; seed <= 60; seed++)
        {
            var layout = new GardenLayout(outline, seed, (board.Grid.Width - 1) / 2f);
            foreach (var cell in board.Grid.Cells)
                if (cell.BoardItem?.GetComponent<WallDirectionSetterComponent>() is { } wall)
                    layout.PlantOnWall(new Vector2(cell.BoardPosition.x, cell.BoardPosition.y), wall);
            var flowers = layout.Plants.Where(static plant => plant.Name == "lavender").Select(Place).ToList();
            // Looks 0.45 to each side, a little less than half a cell, so a flower near an edge
            // counts as hanging over.
            Assert.All(flowers, place => Assert.All(
                (Vector2[])[Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY],
                side => Assert.False(outline.IsRoad(place + 0.45f * side), $"Seed {seed}: a flower at {place}.")));
            counts.Add(flowers.Count);
        }

        int walls = rows.Count(letter => letter == '#');
        Assert.Equal(walls, counts.Min());
        // The block of nine needs exactly 9 in its barest garden and more in some other. Narrow
        // walls and knees must have one per wall under all sixty seeds.
        Assert.Equal(isWide, counts.Max() > walls);
    }

    private static List<Vector2> Grow(int seed, float halfWidth)
    {
        // Road is all below y = 0 and the columns 0 to 6, whose middle is 3. The outline is wider
        // than both windows, which reach from -5 to 11 and from -13 to 19.
        var layout = new GardenLayout(new BoardOutline(-20, -1, 26, 8, static (x, y) => y < 0 || x is >= 0 and < 7), seed, middle: 3);
        layout.PlantOutside(new Vector2(3 - halfWidth, -0.5f), new Vector2(3 + halfWidth, 10));
        return [.. layout.Plants.Select(Place)];
    }

    private static Vector2 Place(GameObject plant) => new(plant.Transform.LocalPosition.X, plant.Transform.LocalPosition.Y);
}
