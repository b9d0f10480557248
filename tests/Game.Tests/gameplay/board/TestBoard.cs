using Engine.Hosting;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

/// <summary>
/// A board drawn with letters, rows from the top: '.' is free, '#' a wall, everything else a car by its colour. All services are the
/// game's own but the driving.
/// </summary>
public sealed class TestBoard
{
    public const string Colors = LevelFormat.Colours.Letters;

    public TestBoard(params string[] rows)
        : this(new TestTraffic(), view => new TestMotion(view), rows)
    {
    }

    public TestBoard(ILevelTraffic traffic, Func<BasicCarBoardItemView, ICarMotion> createMotion, params string[] rows)
    {
        var boards = new BoardFactory(
            new GameObject("Board"),
            new BoardServices { Traffic = traffic },
            new BoardParts { CreateCarVisual = _ => null, CreateCarMotion = (view, _) => createMotion(view) });
        Board = boards.Create();
        Board.Lay(rows.Length == 0 ? 0 : rows[0].Length, rows.Length);
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < Grid.Width; x++)
                Put(x, y, rows[^(y + 1)][x]);
        Paths.FindPathForAllBoard();
    }

    public LiveBoard Board { get; }

    public BoardServices Services => Board.Services;

    public CustomUpdater Updater => Services.Updater;

    public GamePlayItemColliderProvider Colliders => Services.Colliders;

    public StackController Stack => Services.StackController;

    public CellGrid Grid => Board.Grid;

    public SpawnerSystem Spawner => Board.Spawner;

    public MazePathFinder Paths => Board.Paths;

    public Cell this[int x, int y] => Grid.GetAtPosition(x, y)!;

    public void Put(int x, int y, char item) => Spawner.AddBoardItemToCell(new BoardPosition(x, y), item switch
    {
        '.' => null,
        '#' => new WallBoardItemModel(),
        _ => new BasicCarBoardItemModel { BasicCarType = (BasicCarType)Colors.IndexOf(item) },
    });

    /// <summary>What a tap on a free car does; its motion answers how far it drives.</summary>
    public TestMotion Tap(int x, int y) => (TestMotion)Collect(x, y);

    public ICarMotion Collect(int x, int y)
    {
        var car = this[x, y].BoardItem!;
        Assert.True(car.IsEnabled, $"({x}, {y}) is blocked.");
        this[x, y].CollectBoardItem();
        Paths.FindPathAfterClicked(new BoardPosition(x, y));
        return car.GetComponent<ICarMotion>()!;
    }

    public void Frame()
    {
        (Services.Traffic as IFrameUpdate)?.FrameUpdate(1 / 60f);
        Stack.FrameUpdate(1 / 60f);
        Updater.OnFrame(1 / 60f);
        World.Current.Tweens.Update(1 / 60f);
    }

    /// <summary>The board with free cars in capitals and blocked ones in small letters.</summary>
    public override string ToString() => string.Join(' ', Enumerable.Range(1, Grid.Height).Select(row =>
        string.Concat(Enumerable.Range(0, Grid.Width).Select(x => Letter(this[x, Grid.Height - row].BoardItem)))));

    public static char Letter(IBoardItem? item) => item switch
    {
        null => '.',
        WallBoardItem => '#',
        _ => item.IsEnabled ? Color(item) : char.ToLowerInvariant(Color(item)),
    };

    public static char Color(IBoardItem car) => Colors[(int)car.GetComponent<BasicCarColorComponent>()!.GetCarType()];
}
