using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Board;

namespace Game.Tests.Gameplay.Board;

public sealed class WindowGroundTests : GameRun
{
    private readonly ManualResetEventSlim _mayPaint = new();

    public override void Dispose()
    {
        _mayPaint.Set(); // nobody may be left waiting for it
        base.Dispose();
        _mayPaint.Dispose();
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(480, 1040)]
    [InlineData(1600, 900)]
    public void The_ground_reaches_beyond_the_edges_of_every_window_and_follows_it(int width, int height)
    {
        List<GroundArea> painted = [];
        var edges = Land(area =>
        {
            painted.Add(area);
            return new GameObject();
        });
        Host.Run(0.1);

        World.Screen.Resize(width, height);
        Host.Run(0.5);

        var view = CameraView.Of(edges.Camera);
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

    [Fact]
    public void A_ground_that_slides_past_gets_narrower_only_when_it_stands()
    {
        List<GroundArea> painted = [];
        Land(area =>
        {
            painted.Add(area);
            return new GameObject();
        });
        World.Screen.Resize(1600, 900);
        Host.Run(0.5);
        float wide = painted[^1].Width;

        World.Screen.Resize(540, 960);
        for (int i = 0; i < 60; i++)
        {
            Scene.Roots[^1].Transform.Position -= Vector3.UnitX;
            Host.Step();
        }

        Assert.Equal(wide, painted[^1].Width);
        Host.Run(0.5);
        Assert.True(painted[^1].Width < wide);
    }

    [Fact]
    public void A_very_low_window_gets_a_garden_of_a_bounded_size()
    {
        GroundArea painted = default;
        Land(area =>
        {
            painted = area;
            return new GameObject();
        });

        World.Screen.Resize(3000, 100);
        Host.Run(0.5);

        Assert.InRange(painted.Width, 55, 65);
        Assert.Equal(0, painted.Min.X + painted.Max.X, 1e-3);
    }

    // The window shows its last picture for as long as one is unfinished.
    [Fact]
    public void The_old_ground_is_seen_until_the_new_one_is_ready_however_often_the_window_is_pulled()
    {
        World.Backstage.HasHelpers = true;
        Land(area => Slow(area));
        Assert.True(World.Picture.IsUnfinished);

        _mayPaint.Set();
        var old = Scene.Roots[^1].Children[0].Get<PaintingRenderer>()!;
        RunUntil(() => old.IsReady);
        Assert.False(World.Picture.IsUnfinished);

        _mayPaint.Reset();
        foreach (int width in new[] { 1000, 1300, 1600 })
        {
            World.Screen.Resize(width, 900);
            RunUntil(() => Scene.Roots[^1].Children.Count == 2);
            for (int i = 0; i < 30; i++)
                Frame();
            Assert.Contains(old.Object, Scene.Roots[^1].Children);
            Assert.False(World.Picture.IsUnfinished);
        }

        _mayPaint.Set();
        RunUntil(() => Scene.Roots[^1].Children.Count == 1);
        Assert.DoesNotContain(old.Object, Scene.Roots[^1].Children);
    }

    // What is made ahead waits for its board, and the player may pull at the window meanwhile.
    [Fact]
    public void A_ground_made_ahead_is_not_seen_in_a_window_of_another_shape()
    {
        World.Backstage.HasHelpers = true;
        _mayPaint.Set();
        int begun = 0;
        var ahead = new WindowGround(Land(static _ => new GameObject()), area =>
        {
            begun++;
            return Slow(area);
        });
        var board = new GameObject("Board").With(ahead);
        RunUntil(() => ahead.IsPainted(Material.Plain));

        for (int width = 560; width < 760; width += 20)
        {
            World.Screen.Resize(width, 900);
            Frame();
            Assert.False(ahead.IsPainted(Material.Plain));
        }

        Assert.Equal(1, begun); // nobody needs one for each shape on the way

        _mayPaint.Reset();
        Scene.Add(board);
        Frame();
        Assert.True(World.Picture.IsUnfinished);
        Assert.Single(board.Children);
        _mayPaint.Set();
        RunUntil(() => !World.Picture.IsUnfinished);
    }

    private GameObject Slow(GroundArea area) => new GameObject().With(new PaintingRenderer
    {
        Content = () =>
        {
            _mayPaint.Wait();
            return new GameObject();
        },
        Min = area.Min,
        Max = area.Max,
    });

    private ScreenEdgeDetector Land(Func<GroundArea, GameObject> paint)
    {
        var camera = new Camera { IsOrthographic = false };
        var edges = new ScreenEdgeDetector { Camera = camera };
        Scene.Add(new GameObject("Camera").At(0, 0, -50).With(camera).With(edges));
        Scene.Add(new GameObject("Ground").With(new WindowGround(edges, paint)));
        Host.Run(0.1);
        return edges;
    }

    private void RunUntil(Func<bool> isDone)
    {
        for (double end = World.Time.Now + 10; !isDone(); Frame())
            Assert.True(World.Time.Now < end);
    }

    /// <summary>As on a slow machine: several steps for each picture.</summary>
    private void Frame()
    {
        Host.AwaitsHelpers = _mayPaint.IsSet;
        for (int i = 0; i < 5; i++)
            Host.Step();
        Host.Draw();
        _ = World.Picture;
    }
}
