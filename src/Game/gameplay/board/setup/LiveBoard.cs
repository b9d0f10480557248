using Engine.Animation;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// One board with all that its blockers work with. Two boards are there while one slides in after another, so a blocker keeps the one
/// that it was placed on and never asks for the level in play.
/// </summary>
public sealed class LiveBoard
{
    private readonly List<Tween> _motions = [];

    public LiveBoard(BoardServices services, BoardItemFactory boardItemFactory, BoardPositionManager boardPositionManager)
    {
        Services = services;
        Grid = new CellGrid(0, 0, services);
        Spawner = new SpawnerSystem(this, boardItemFactory, boardPositionManager);
        Paths = new MazePathFinder(Grid, services.StackController);
    }

    public BoardServices Services { get; }

    public CellGrid Grid { get; }

    public SpawnerSystem Spawner { get; }

    public MazePathFinder Paths { get; }

    /// <summary>Cars left by colour, and the log of the player's moves.</summary>
    public LevelStatusFollower LevelStatusFollower { get; } = new();

    /// <summary>Empty cells of that size, each in its place.</summary>
    public void Lay(int width, int height)
    {
        Grid.ResetCellGrid(width, height);
        Grid.Initialize();
        Spawner.Initialize(width, height);
    }

    /// <summary>The board of a level file, ready to be played on. The order matters: each step relies on the ones before it.</summary>
    public void SetUp(LevelModel level)
    {
        Lay(level.GridWidth, level.GridHeight);
        Spawner.FillCells(level.CellGridModel);
        foreach (var kind in BlockerKinds.All)
            kind.BeforeRoads(this);
        Paths.FindPathForAllBoard();
        Paths.FindWallIslands();
        foreach (var kind in BlockerKinds.All)
            kind.AfterRoads(this);
    }

    /// <summary>Blockers that act by themselves do so from now on.</summary>
    public void BeginPlay()
    {
        foreach (var kind in BlockerKinds.All)
            kind.PlayBegins(this);
    }

    /// <summary>A blocker is at work: a box breaks, a curtain opens, a layer rises. Cars in traffic are not meant.</summary>
    public bool IsInMotion => _motions.Exists(static motion => motion.IsAlive)
        || Grid.Any(static cell => cell.OverBoardItem?.GetComponent<ElevatorItemSpawnerComponent>() is { IsDue: true });

    /// <summary>Whoever waits for the board to rest waits for this too.</summary>
    public T Follow<T>(T motion) where T : Tween
    {
        _motions.RemoveAll(static old => !old.IsAlive);
        _motions.Add(motion);
        return motion;
    }
}
