using System.Numerics;
using Engine.Hosting;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Stage.Scenes;

/// <summary>One board to tap on, with nothing around it: the place to look at driving, holder and matches.</summary>
public sealed class PlayBoard : IStageScene
{
    private const string Colors = "RBYGPOKDTL";

    private static readonly string[] Rows =
    [
        "#RY#PK#",
        "G.B#PRK",
        "TO.RDOB",
        "TB###YD",
        "RPGDT.Y",
        "#O...G#",
        "B..#..P",
        "Y.K#RRR",
    ];

    public void Build(Scene scene)
    {
        var root = new GameObject("Board");
        scene.Add(new GameObject("Camera").At(0, 0, -50.8f).With(new Camera { IsOrthographic = false, Lean = 0.27f }));
        scene.Add(root);
        var traffic = new LevelTrafficController();
        var updater = new CustomUpdater();
        var particles = root.Add(new ParticleService(new ParticleServiceConfig()));
        var services = new BoardServices
        {
            Updater = updater,
            Items = new BoardItemDictionary(),
            Traffic = traffic,
            ActionHistory = new ActionHistory(),
            Strategies = new BoardItemStrategyPool(),
            Particles = particles,
        };
        var colliders = new GamePlayItemColliderProvider();
        foreach (var service in (IInitializable[])[traffic, services.Items, services.ActionHistory, services.Strategies, colliders, particles])
            service.Initialize();
        var view = root.Add(new StackView { IsLastSlotWarningOn = true });
        var stack = services.StackController = new StackController(view, new MatchAnimationConfig(), services);
        stack.Initialize();

        var factory = BoardItemTemplates.CreateFactory(
            root, colliders, new DestroySystem(services.Items, traffic),
            new CarVisuals(root, new BoardItemVisualConfig(), services.Strategies), surroundings: null);
        var grid = new CellGrid(Rows[0].Length, Rows.Length, services);
        grid.Initialize();
        var positions = new BoardPositionManager();
        var spawner = new SpawnerSystem(grid, factory, positions, services);
        spawner.Initialize(grid.Width, grid.Height);
        spawner.FillCells(Level());
        var paths = new MazePathFinder(grid, stack);
        paths.FindPathForAllBoard();
        traffic.Grid = grid;
        traffic.EnableMovement();

        root.Add(Ground(grid));
        root.Add(HolderGround.New(18, 8, WallStyle.Hedge).At(0, positions.AreaMin.Y));
        updater.AddFrameUpdate(traffic);
        updater.AddFrameUpdate(stack);
        root.Add(updater);
        root.Add(new Finger(colliders));
        SignalBus.Get<OnBoardIndexClickedSignal>().Subscribe(position => OnBoardClicked(grid, stack, paths, position));
    }

    private static void OnBoardClicked(CellGrid grid, StackController stack, MazePathFinder paths, BoardPosition position)
    {
        if (grid.GetAtPosition(position) is not { BoardItem: { } item } cell)
            return;
        if (!item.IsEnabled || !stack.IsStackEmptyForNewItem())
        {
            item.GetComponent<ICarMotion>()!.PlayObscuredIdleAnimation();
            return;
        }

        cell.CollectBoardItem();
        paths.FindPathAfterClicked(position);
    }

    private static CellGridModel Level()
    {
        var cells = new List<CellModel>();
        for (int y = 0; y < Rows.Length; y++)
            for (int x = 0; x < Rows[y].Length; x++)
                cells.Add(new CellModel
                {
                    BoardPositionModel = new BoardPositionModel { X = x, Y = Rows.Length - 1 - y },
                    BoardItemModel = Rows[y][x] switch
                    {
                        '.' => null,
                        '#' => new WallBoardItemModel(),
                        _ => new BasicCarBoardItemModel { BasicCarType = (BasicCarType)Colors.IndexOf(Rows[y][x]) },
                    },
                });
        return new CellGridModel { Width = Rows[0].Length, Height = Rows.Length, CellModels = cells };
    }

    private static GameObject Ground(CellGrid grid)
    {
        var outline = new BoardOutline(-8, -1, grid.Width + 7, grid.Height, (x, y) =>
            y < 0 || grid.GetAtPosition(x, y) is { } cell && cell.BoardItem is not WallBoardItem);
        var ground = BoardGround.New(outline, new Vector2(-6, -0.5f), new Vector2(grid.Width + 5, grid.Height + 3), WallStyle.Hedge, Vector2.Zero);
        ground.Transform.Position = grid.Cells[0, 0].WorldPosition;
        return ground;
    }

    private sealed class Finger(GamePlayItemColliderProvider colliders) : Component, IFrameHook
    {
        public void OnFrame(float seconds)
        {
            var pointer = World.Current.Pointer;
            if (pointer.Phase == PointerPhase.Began && World.Current.Camera is { } camera)
                colliders.Find(camera.ScreenToRay(pointer.Position))?.OnBoardItemClicked();
        }
    }
}
