using Engine.Rendering;
using Engine.Scenes;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class WindowGroundTests : GameRun
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(480, 1040)]
    [InlineData(1600, 900)]
    public void The_ground_reaches_beyond_the_edges_of_every_window_and_follows_it(int width, int height)
    {
        var camera = new Camera { IsOrthographic = false };
        var edges = new ScreenEdgeDetector { Camera = camera };
        Scene.Add(new GameObject("Camera").At(0, 0, -50).With(camera).With(edges));
        List<GroundArea> painted = [];
        Scene.Add(new GameObject("Ground").With(new WindowGround(edges, area =>
        {
            painted.Add(area);
            return new GameObject();
        })));
        Host.Run(0.1);

        World.Screen.Resize(width, height);
        Host.Run(0.5);

        var view = CameraView.Of(camera);
        Assert.True(painted[^1].Min.X < view.Min.X && painted[^1].Max.X > view.Max.X);
        Assert.InRange(painted.Count, 1, 2);
        Assert.Single(Scene.Roots[^1].Children);
    }

    [Fact]
    public void A_board_that_slid_in_keeps_its_ground_when_the_window_changes()
    {
        Start(24);
        Game.Open(LevelTexts.Board("RRR"), LevelTexts.Board("BBB"));
        for (int x = 0; x < 3; x++)
            Game.Tap(x, 0);
        Game.RunUntil(() => PlayedGame.IsPlaying && PlayedGame.Level.CellGrid.Any(cell => cell.BoardItem is not null), "the next board is there");

        foreach (var (width, height) in new[] { (1600, 900), (480, 1040) })
        {
            World.Screen.Resize(width, height);
            Game.Run(0.5);

            var view = World.Picture.View;
            var ground = Assert.Single(
                World.Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.GetAllBelow<PaintingRenderer>()),
                painting => painting.Object.Name == "ground");
            float middle = ground.Transform.Position.X;
            Assert.True(middle + ground.Min.X < view.Min.X && middle + ground.Max.X > view.Max.X, $"bare beside the board at {width} x {height}");
        }
    }
}
