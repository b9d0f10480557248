using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class WindowGroundTests : GameTest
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
}
