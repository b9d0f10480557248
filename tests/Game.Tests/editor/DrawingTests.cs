using Engine.Hosting;
using Engine.Storage;
using Game.Tests.LevelFiles;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

public sealed class DrawingTests : EditorRun
{
    /// <summary>Open cars, marked with x, become what others lack to threes; what is left of them leaves in threes too.</summary>
    [Theory]
    [InlineData("RRx", true)]
    [InlineData("RRRRxx", true)]
    [InlineData("Rxx", true)]
    [InlineData("RRBBxx", true)]
    [InlineData("RRRxxx", true)]
    [InlineData("RBx", false)]
    [InlineData("RRRR", false)]
    [InlineData("RRRRRx", true)]
    public void Cars_leave_in_threes(string cars, bool isValid)
    {
        var amounts = cars.GroupBy(car => car).ToDictionary(color => (BasicCarType)LevelFormat.Colours.Letters.IndexOf(color.Key), color => color.Count());
        Assert.Equal(isValid, OpenColors.CanLeaveInThrees(amounts));
    }

    [Fact]
    public void A_tunnel_is_filled_and_turned()
    {
        SignalBus.Get<DrawTunnelInputSignal>().Invoke();
        Touch(0, 2);
        Fill(3, 1, 5);
        var tunnel = Item<TunnelBoardItemModel>(0, 2);
        Assert.Equal(4, tunnel.BoardItemModels.Count);
        Assert.Equal((2, 1), (tunnel.TunnelCurtainModel!.CurtainLength, tunnel.TunnelCurtainModel.KeyId)); // there are only two cells below it

        var ways = new List<(int, int)>();
        for (int i = 0; i < 3; i++)
        {
            ways.Add((tunnel.TargetBoardPosition.X, tunnel.TargetBoardPosition.Y));
            Touch(0, 2);
            tunnel = Item<TunnelBoardItemModel>(0, 2);
        }

        Assert.Equal([(0, 1), (0, 3), (1, 2)], ways); // never off the board
    }

    /// <summary>The colours of those that stay are the author's work; their order is chance's.</summary>
    [Fact]
    public void A_queue_is_mixed_and_only_loses_or_gets_the_difference()
    {
        Editor.LoadLevel(LevelFormat.LevelFile.Write(LevelTexts.Board("1......\nR......\n.......\n1 tunnel down RBYG")));
        SignalBus.Get<OpenDetailsInputSignal>().Invoke();
        Touch(0, 2);
        Fill(4, 0, 0);
        Assert.NotEqual([0, 1, 2, 3], Queue());
        Assert.Equal([0, 1, 2, 3], Queue().Order());
        Fill(5, 0, 0);
        Assert.Equal([-1, 0, 1, 2, 3], Queue().Order());
        Fill(3, 0, 0);
        Assert.Equal(3, Queue().Intersect([0, 1, 2, 3]).Count());
        Fill(500, 500, 0);
        Assert.Equal(99, Queue().Count());

        IEnumerable<int> Queue() => Item<TunnelBoardItemModel>(0, 2).BoardItemModels.Select(car => (int)((BasicCarBoardItemModel)car).BasicCarType);
    }

    [Fact]
    public void A_crossroad_brings_its_hedge()
    {
        SignalBus.Get<DrawCrossroadInputSignal>().Invoke();
        Touch(0, 2);
        Assert.All(Editor.GetLevelModel().CellGridModel.CellModels, cell => Assert.Null(cell.BoardItemModel));
        Touch(6, 1);
        SignalBus.Get<DrawBasicCarInputSignal>().Invoke(BasicCarType.Red);
        Touch(6, 2);
        Touch(5, 2);
        SignalBus.Get<DrawWallInputSignal>().Invoke();
        Touch(5, 2);
        Item<CrossroadBoardItemModel>(6, 1);
        Item<WallBoardItemModel>(6, 2);
        Item<WallBoardItemModel>(6, 3);
        Item<BasicCarBoardItemModel>(5, 2);
    }

    /// <summary>Its tool may still be in hand when it is saved.</summary>
    [Fact]
    public void An_elevator_gets_its_layers()
    {
        SignalBus.Get<DrawElevatorInputSignal>().Invoke();
        Touch(2, 3);
        Touch(3, 3);
        SignalBus.Get<OpenDetailsOverBoardItemInputSignal>().Invoke();
        Touch(2, 3);
        SignalBus.Get<ElevatorLayerSelectSignal>().Invoke(ElevatorLayerDirection.Next); // the first one is still empty
        SignalBus.Get<DrawBasicCarInputSignal>().Invoke(BasicCarType.Green);
        TouchLayer(2, 3);
        TouchLayer(4, 3); // not its own
        SignalBus.Get<ElevatorLayerSelectSignal>().Invoke(ElevatorLayerDirection.Next);
        SignalBus.Get<DrawQuestionMarkInputSignal>().Invoke();
        TouchLayer(3, 3);
        SignalBus.Get<DrawElevatorInputSignal>().Invoke();
        Touch(0, 0);

        var elevators = Editor.GetLevelModel().CellGridModel.CellModels.Select(cell => cell.OverBoardItemModel).OfType<ElevatorBoardItemModel>().ToList();
        Assert.Equal([1, 2], elevators.Select(elevator => elevator.ElevatorPositions.Count));
        Assert.Equal([1, 1], elevators[1].ElevatorLayerModels.Select(layer => layer.ElevatorContentModels.Count));
    }

    [Fact]
    public void Nothing_unsaved_is_lost_without_a_question()
    {
        string text = LevelFormat.LevelFile.Write(LevelTexts.Board("RRR...."));
        Assert.False(Editor.LoadLevel(text[..100]));
        Assert.Equal("This is no level", Said[^1]);
        SignalBus.Get<DrawWallInputSignal>().Invoke();
        Touch(3, 3);
        Author.TapButton("New");
        Author.TapButton("No");
        Host.Run(1);
        Item<WallBoardItemModel>(3, 3);
        Author.TapButton("New");
        Author.TapButton("Yes");
        Host.Run(1);
        Assert.Null(Editor.GetLevelModel().CellGridModel.CellModels[(3 * 7) + 3].BoardItemModel);
    }

    [Fact]
    public void A_photo_can_be_drawn_after()
    {
        string photo = Path.GetTempFileName();
        SafeFile.Write(photo, Convert.FromHexString("FFD8" + "FFC0001108" + "0BD0" + "0FC0" + "03")); // 4032 x 3024
        Editor.SetBackgroundPath(photo);
        Assert.Equal("Background is set", Said[^1]);
        File.Delete(photo);
    }

    [Fact]
    public void A_level_is_kept_in_a_file()
    {
        string folder = Directory.CreateTempSubdirectory("levels-").FullName;
        ChosenFile = Path.Combine(folder, "Level one"); // without its ending
        SignalBus.Get<DrawBasicCarInputSignal>().Invoke(BasicCarType.Red);
        Touch(1, 1);
        Author.TapButton("Save");
        Assert.Equal("The car amount is not valid ", Said[^1]);
        Touch(2, 1);
        Touch(3, 1);
        string drawn = Editor.GetLevelJsonAsString();
        Author.TapButton("Save");
        Host.Run(0.5);
        Assert.False(Editor.IsLevelEdited);

        ChosenFile += ".json";
        Author.TapButton("New");
        Author.TapButton("Open");
        Host.Run(0.5);
        Assert.Equal((drawn, "Level one"), (Editor.GetLevelJsonAsString(), Editor.LevelTitle));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Nobody can be asked any more.</summary>
    [Fact]
    public void Changes_outlast_a_closed_window()
    {
        SignalBus.Get<DrawWallInputSignal>().Invoke();
        Touch(3, 3);
        string drawn = Editor.GetLevelJsonAsString();
        Test();
        Assert.Equal(drawn, File.ReadAllText(Path.Combine(World.Files.Persistent, "unsaved.json"))); // it outlasts a killed program, too
        using var next = StartAgain();
        Assert.Equal((drawn, true), (Editor.GetLevelJsonAsString(), Editor.IsLevelEdited));
    }

    [Fact]
    public void Changes_that_no_longer_can_be_read_are_set_aside()
    {
        string place = Path.Combine(World.Files.Persistent, "unsaved.json");
        SafeFile.Write(place, "{"u8);
        using var next = StartAgain();
        Assert.False(File.Exists(place));
        Assert.Equal("{", File.ReadAllText(place + ".damaged"));
    }

    /// <summary>Virus scanners look at each new file, and meanwhile nobody else gets it. Only of a longer trouble the author is told, once.</summary>
    [Theory]
    [InlineData(0.5, 0)]
    [InlineData(5, 1)]
    public void A_change_is_kept_as_soon_as_the_disk_takes_it(double seconds, int told)
    {
        ExpectFailure("unsaved.json");
        string place = Path.Combine(World.Files.Persistent, "unsaved.json");
        SignalBus.Get<DrawWallInputSignal>().Invoke();
        for (int time = 1; time <= 2; time++)
        {
            var obstacle = Directory.CreateDirectory(place + ".new");
            Touch(3, 3 + time);
            Host.Run(seconds);
            obstacle.Delete();
            Host.Run(0.1);
            Assert.Equal((Editor.GetLevelJsonAsString(), time * told), (File.ReadAllText(place), Said.Count));
        }
    }

    private HeadlessHost StartAgain()
    {
        Host.Quit();
        var next = new HeadlessHost(new WorldOptions { DataFolder = Path.GetDirectoryName(World.Files.Persistent), Width = 1280, Height = 800 });
        Modules.GameStart.BeginEditor(next.World);
        next.RunUntil(() => ContextsContainer.EditorContext is not null && !CommandExecutor.IsExecuting, 10);
        next.Run(0.1);
        return next;
    }

    private void Fill(int cars, int boxes, int curtain)
    {
        Editor.TunnelEditorInputSaveButton.Count(cars, boxes, curtain);
        Author.TapButton("Fill");
    }

    private static T Item<T>(int x, int y)
        where T : BoardItemModel => Assert.IsType<T>(Editor.GetLevelModel().CellGridModel.CellModels[(y * EditorCellGrid.Columns) + x].BoardItemModel);
}
