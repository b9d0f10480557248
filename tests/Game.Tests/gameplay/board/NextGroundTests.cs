/*
 * Checks that the ground of the next level is painted ahead, so that the level can begin without
 * waiting for it. The tests play the window's part: HasPainted is asked for a painting and answers
 * whether it is ready, and two of the tests also note what was asked for. Drawing is what asks, so
 * the helper RunUntil draws before it looks at the count. A picture that still lacks a painting is
 * marked as unfinished.
 */
using Engine.Rendering;
using Engine.Scenes;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

public sealed class NextGroundTests : GameRun
{
    protected override bool HasEvents => false;

    [Fact]
    public void Every_level_finds_the_ground_that_was_made_for_it()
    {
        Start(24);
        World.Backstage.HasHelpers = Host.AwaitsHelpers = true;
        // Nothing is ever ready, so IsPainted can only be true further down if the level has taken
        // the prepared ground and none is left waiting.
        World.Backstage.HasPainted = _ => false;
        var edges = new ScreenEdgeDetector { Camera = new Camera() };
        new GameObject("Camera").At(0, 0, -50).With(edges.Camera).With(edges);
        var (root, traffic, next) = (new GameObject("Board"), new LevelTrafficController(), new NextGround());
        traffic.Initialize();
        var boards = new BoardFactory(root, new BoardServices { Traffic = traffic });
        foreach (var file in BuiltInLevelTests.All.SelectMany(level => level.Boards).Append(LevelTexts.Everything))
        {
            var level = LevelModelUtils.Read(LevelFormat.LevelFile.Write(file));
            // The ground is prepared from a mere sketch of the level and later asked for by the
            // real board. Any difference between the two would leave the prepared one unused.
            Walls(BoardSketch.Of(level, traffic)).PrepareWalls();
            var board = boards.Create();
            board.SetUp(level);

            using var walls = Walls(board.Grid);
            walls.RenderWalls();

            Assert.True(next.IsPainted(Material.Plain), $"{file.Seed} leaves its ground lying and makes a new one");
            // The old board is cleared and a frame passes before the next level uses the same root
            // and factory.
            board.Grid.Dispose();
            boards.Services.Updater.OnFrame(0);
            Host.Step();
        }

        // Both calls share the same NextGround and garden seed, so only the grid can make their
        // grounds differ.
        WallRenderABTestHandler Walls(CellGrid grid)
        {
            var walls = new WallRenderABTestHandler(root, edges, next, gardenSeed: 5);
            walls.Initialize(grid);
            walls.CreateFlowersOnOutOfBoard(0);
            return walls;
        }
    }

    // The window would go on showing its last picture until the ground is painted.
    [Fact]
    public void The_first_picture_of_a_level_has_its_ground()
    {
        HashSet<Painting> asked = [];
        World.Backstage.HasHelpers = Host.AwaitsHelpers = true;
        // Add is true only for a new painting, so the first question gets a no and later ones a
        // yes.
        World.Backstage.HasPainted = painting => !asked.Add(painting);
        Start(24);
        // The counts are totals, two more for each level. They are awaited before the tap, so the
        // paintings must be asked for while the old screen is still up.
        foreach (var (button, paintings) in new[] { ("Level 24", 2), ("Next level", 4), ("Next level", 6) }) // 25 is hard: the road has other colours, too
        {
            RunUntil(() => asked.Count == paintings);
            Game.TapButton(button);
            Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
            Host.Draw();
            Assert.False(World.Picture.IsUnfinished, $"level {Player.GetLevel()} waits for its ground");
            ContextsContainer.Get<GamePlayStateManager>().WinState();
        }

        Game.Run(5);
    }

    // The window gives back what nobody has asked for in half a minute.
    [Fact]
    public void A_player_who_looks_away_and_pulls_at_the_window_still_finds_the_next_ground_painted()
    {
        Dictionary<Painting, double> asked = [];
        World.Backstage.HasHelpers = Host.AwaitsHelpers = true;
        World.Backstage.HasPainted = painting =>
        {
            // Ready means asked for before and less than 30 seconds ago. Each question starts the
            // time anew: asked at 0, 20 and 45 it stays, after a gap of 30 it is lost.
            bool isPainted = asked.TryGetValue(painting, out double last) && World.Time.Now - last < 30;
            asked[painting] = World.Time.Now;
            return isPainted;
        };
        Start(24);
        RunUntil(() => asked.Count == 2);
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        ContextsContainer.Get<GamePlayStateManager>().WinState();
        RunUntil(() => asked.Count == 4);
        // Longer than the 30 seconds, so only what is asked for again meanwhile stays ready.
        Game.Run(40);
        // The new size needs paintings of its own, which takes the count from 4 to 6.
        World.Screen.Resize(800, 960);
        RunUntil(() => asked.Count == 6);
        Game.Run(1);

        Game.TapButton("Next level");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the next level begins");
        Host.Draw();

        Assert.False(World.Picture.IsUnfinished);
        Game.Run(5);
    }

    private void RunUntil(Func<bool> isDone) => Game.RunUntil(
        () =>
        {
            Host.Draw(); // asks for paintings
            return isDone();
        },
        "all is painted");
}
