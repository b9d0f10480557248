using System.Runtime.CompilerServices;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Contexts.GamePlay.UI.Hud;
using Modules.Infrastructure;
using Modules.Staging;

namespace Game.Tests.Editor;

public sealed class TestPlayTests : EditorRun
{
    [Fact]
    public void The_hundredth_test_runs_like_the_first()
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Everything));
        var boards = new List<WeakReference>();
        int handlers = 0;
        for (int i = 0; i < 100; i++)
        {
            Test();
            Assert.True(PlayedGame.IsPlaying, string.Join('\n', Said));
            boards.Add(CurrentBoard());
            Author.PressAnyCar(i);
            Leave();
            if (i == 4)
                handlers = Handlers;
        }

        Assert.Equal(handlers, Handlers);
        GC.Collect();
        Assert.InRange(boards.Count(board => board.IsAlive), 0, 2); // the camera and the last frame may still know one
    }

    /// <summary>One dead tunnel must not keep an author from trying the rest. What is refused would break play itself.</summary>
    [Theory]
    [MemberData(nameof(BoardFaultsTests.Faults), MemberType = typeof(BoardFaultsTests))]
    public void Boards_with_faults_are_played_if_they_can_be(string what, string words, Action<LevelModel> spoil)
    {
        bool isRefused = words is "has key 99" or "one piece for each cell" or "outside its block" or "room for 7 and 8";
        var level = LevelModelUtils.Read(LevelFormat.LevelFile.Write(LevelTexts.Everything));
        spoil(level);
        Editor.TestJsonInputField.Text = LevelModelUtils.Write(level);
        Test();
        Assert.True(isRefused != PlayedGame.IsPlaying, $"{what}: {Said.LastOrDefault()}");
        for (int i = 0; i < 60 && PlayedGame.IsPlaying; i++)
        {
            Author.PressAnyCar(i * 7);
            Host.Run(0.4);
            if (i % 5 == 0 && PlayedGame.IsPlaying)
                Author.TapButton(i % 2 == 0 ? "icons/undo" : "icons/magnet");
        }
    }

    /// <summary>Apart from the test, whose own variables would keep it alive.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference CurrentBoard() => new(PlayedGame.Level.Board);

    [Fact]
    public void A_text_is_tested_in_the_place_of_the_board()
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Board("RRR....")));
        string drawn = Editor.GetLevelJsonAsString();
        Editor.TestJsonInputField.Text = "{\"$type\":\"LM\"}";
        Test();
        Assert.StartsWith("This is no level", Said[^1]);

        Editor.TestJsonInputField.Text = LevelFormat.LevelFile.Write(LevelTexts.Board("BBBB..."));
        Test();
        Assert.Equal("BBBB...", Row(0));
        Leave();
        Assert.Equal(drawn, Editor.GetLevelJsonAsString());

        Editor.TestJsonInputField.Text = "";
        Test();
        Assert.Equal("RRR....", Row(0));
    }

    /// <summary>No tool gives a car a key.</summary>
    [Fact]
    public void Undo_opens_a_curtain_without_a_key()
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Board("1......\nR......\nRRR....\n1 tunnel down RR curtain 1 key 1")));
        Test();
        Assert.Equal("#", Row(1)[..1]);
        Author.TapButton("icons/undo");
        Host.Run(2);
        Assert.Equal("R", Row(1)[..1]);
    }

    [Fact]
    public void Tests_cost_no_lives_and_are_never_won()
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Board("RRR....")));
        Test();
        for (int i = 0; i < 8; i++)
        {
            for (int x = 0; x < 3; x++)
                Author.Tap(x, 0);
            Host.Run(5);
            Assert.True(PlayedGame.IsPlaying);
            Author.TapButton("icons/pause");
            while (!Author.HasButton("Try again"))
            {
                if (Author.HasButton("Quit level"))
                    Author.TapButton("Quit level");
                Host.Run(1);
            }

            Author.TapButton("Try again");
            Author.RunUntil(() => PlayedGame.IsPlaying, "the test begins again");
        }
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(900, 900)]
    [InlineData(600, 1000)]
    public void The_way_back_covers_no_clock(int width, int height)
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Board("RRR....")));
        Test();
        World.Screen.Resize(width, height);
        Host.Run(1);

        var clock = InterfacePlane.Screen!.GetBelow<LevelTimerView>()!.Transform.Position;
        var between = clock - ScreenSight.Find("Back to editor")!.Transform.Position;
        Assert.True(MathF.Abs(between.Y) > 1 || between.X > 3.7f, $"{between}");
    }

    /// <summary>As the level texts have it; what can't be seen counts as a wall.</summary>
    private static string Row(int y) => string.Concat(Enumerable.Range(0, 7).Select(x => PlayedGame.Level.CellGrid.GetAtPosition(x, y)!.BoardItem switch
    {
        null => '.',
        BasicCarBoardItem car when car.BoardItemView!.Object.IsActive =>
            LevelFormat.Colours.Letters[(int)((BasicCarBoardItemView)car.BoardItemView).BasicCarType],
        _ => '#',
    }));

    private static int Handlers => SignalBus.Bus.HandlerCount;
}
