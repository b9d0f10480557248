using System.Numerics;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class GardenLayoutTests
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

        static bool IsWellInside(Vector2 place) => MathF.Abs(place.X - 3) < 6.5f;
    }

    private static List<Vector2> Grow(int seed, float halfWidth)
    {
        var layout = new GardenLayout(new BoardOutline(-20, -1, 26, 8, static (x, y) => y < 0 || x is >= 0 and < 7), seed, middle: 3);
        layout.PlantOutside(new Vector2(3 - halfWidth, -0.5f), new Vector2(3 + halfWidth, 10));
        return [.. layout.Plants.Select(plant => new Vector2(plant.Transform.LocalPosition.X, plant.Transform.LocalPosition.Y))];
    }
}
