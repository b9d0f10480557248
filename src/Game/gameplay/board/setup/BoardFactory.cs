using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What boards are made of. Whatever is left out is as in the game, or missing where only the play scene has it.</summary>
public sealed class BoardParts
{
    public StackView? Holder { get; init; }

    public MatchAnimationConfig Matches { get; init; } = new();

    public BoardItemVisualConfig Visuals { get; init; } = new();

    public ICarSurroundings? Surroundings { get; init; }

    public ScreenEdgeDetector? ScreenEdges { get; init; }

    /// <summary>A car's looks; it can do without.</summary>
    public Func<BasicCarBoardItemView, IBoardItemVisual?>? CreateCarVisual { get; init; }

    public Func<BasicCarBoardItemView, IBoardItemVisual?, ICarMotion>? CreateCarMotion { get; init; }
}

/// <summary>
/// Sets up boards that can be played on: for play, tools, tests and benchmarks alike. All boards of one factory share their holder, and the
/// items that wait to be used again.
/// </summary>
public sealed class BoardFactory
{
    private readonly BoardItemFactory _items;
    private readonly BoardPositionManager _positions = new();

    /// <param name="root">All items stand below it.</param>
    public BoardFactory(GameObject root, BoardServices services, BoardParts? parts = null)
    {
        parts ??= new BoardParts();
        (Services, Visuals) = (services, parts.Visuals);
        DestroySystem = new DestroySystem(services.Items, services.Traffic);
        services.StackController = new StackController(parts.Holder ?? root.Add(new StackView()), parts.Matches, services);
        services.StackController.Initialize();
        var driving = new BoardItemMoveAnimationConfig();
        var createVisual = parts.CreateCarVisual ?? new CarVisuals(root, parts.Visuals, services.Strategies).Create;
        var createMotion = parts.CreateCarMotion ?? ((view, visual) => BoardItemMoveComponent.Create(view, visual, driving, parts.Surroundings));
        var keys = new CarKeyFactory(root, new CarKeyConfig());
        var blockers = new BlockerParts(root, parts.Visuals, services.Strategies, parts.ScreenEdges);
        _items = new BoardItemFactory(
            new BoardItemFactoryServices(root, new InstanceIdProvider(), DestroySystem),
            new Dictionary<BoardItemType, BoardItemMono>(BlockerKinds.All.Select(kind => KeyValuePair.Create(kind.Type, kind.CreateTemplate(blockers))))
            {
                [BoardItemType.Wall] = new WallBoardItemMono(),
                [BoardItemType.EdgeWall] = new EdgeWallBoardItemMono(),
            },
            Enum.GetValues<BasicCarType>().Where(color => color >= 0).ToDictionary(
                color => color,
                BoardItemMono (color) => new BasicCarBoardItemMono(color, services.Colliders, keys, createVisual, createMotion)));
        _items.Initialize();
    }

    public BoardServices Services { get; }

    public BoardItemVisualConfig Visuals { get; }

    /// <summary>Takes items off whichever board they stand on.</summary>
    public DestroySystem DestroySystem { get; }

    /// <summary>An empty board of no size yet.</summary>
    public LiveBoard Create() => new(Services, _items, _positions);
}
