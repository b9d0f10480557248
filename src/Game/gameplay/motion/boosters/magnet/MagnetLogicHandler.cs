using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// The Magnet booster: completes the rightmost group of the holder with cars of its colour from wherever they are, hidden ones too.
/// </summary>
public sealed class MagnetLogicHandler(
    StackController stackController, SuperUndoLogicHandler superUndo, LevelTrafficController traffic, ActionHistory actionHistory,
    MagnetMatchSystem magnetMatchSystem, ILevelManager levels) : IService
{
    private List<IBoardItem> _boardItems = null!;
    private ObjectPool<MagnetMatchGroup> _magnetMatchGroupPool = null!;
    private ObjectPool<MagnetItem> _magnetItemPool = null!;
    private CellGrid? _cellGrid;
    private int _activeMagnetGroupCount;

    public void Initialize()
    {
        _boardItems = [];
        _magnetMatchGroupPool = new ObjectPool<MagnetMatchGroup>();
        _magnetItemPool = new ObjectPool<MagnetItem>();
    }

    /// <summary>A new board begins. What flew over the last one is gone.</summary>
    public void SetCellGrid(CellGrid cellGrid)
    {
        _cellGrid = cellGrid;
        _activeMagnetGroupCount = 0;
    }

    /// <summary>Three cars are on their way to each other: the board can't be won or lost meanwhile.</summary>
    public bool IsMagnetActive() => _activeMagnetGroupCount != 0;

    public bool CanUseMagnet() => CanComplete(stackController.GetRightMostGroupForMagnet());

    /// <summary>True when a flight started.</summary>
    public bool OnMagnetButtonClicked()
    {
        var waiting = stackController.GetRightMostGroupForMagnet();
        if (!CanComplete(waiting))
            return false;
        StackItem[] group = [.. waiting];
        foreach (var car in group)
            car.IsSelectedForMagnet = true;

        var match = _magnetMatchGroupPool.Get();
        match.OtherItems.Clear();
        match.MergeItem = group[0].BoardItem;
        if (group.Length == 2)
            match.OtherItems.Add(Item(group[1].BoardItem, MagnetItemPlace.Stack));
        Pull((BasicCarType)group[0].Id, StackGroup.FullSize - group.Length, match.OtherItems);
        if (match.OtherItems.Count != StackGroup.FullSize - 1)
            throw new InvalidOperationException($"Fewer {(BasicCarType)group[0].Id} cars are on the board than were counted.");

        var action = actionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.UseMagnet;
        action.BoardItems.AddRange(_boardItems);
        actionHistory.RecordGameAction(action);
        foreach (var item in match.OtherItems)
            traffic.StartMagnetMove(item.BoardItem);
        traffic.StartMagnetMove(match.MergeItem);
        _activeMagnetGroupCount++;
        magnetMatchSystem.MagnetMatchAnimationCall(match, OnMatchGroup);
        foreach (var car in group)
            stackController.RemoveBoardItemFromStack(car.BoardItem, replacementDelay: 0);
        return true;
    }

    /// <summary>The three have met.</summary>
    public void OnMatchGroup() => _activeMagnetGroupCount--;

    /// <summary>One or two cars wait, and the board has the rest.</summary>
    private bool CanComplete(IReadOnlyList<StackItem> group) =>
        group.Count is 1 or 2
        && (levels.CurrentLevel.LevelStatusFollower.GetCarCountInBoard((BasicCarType)group[0].Id) + group.Count) % StackGroup.FullSize == 0;

    private void Pull(BasicCarType color, int count, List<MagnetItem> items)
    {
        _boardItems.Clear();
        for (int i = 0; i < count; i++)
        {
            if (FindAndGetItemFromBoard(color) is not { } item)
                return;
            var undo = item.BoardItem.GetComponent<BoardItemUndoComponent>();
            undo?.KillCrossroadAnimation();
            items.Add(item);
            _boardItems.Add(item.BoardItem);
            levels.CurrentLevel.MazePathFinder.FindPathForAllBoard(); // a cell may be free now
            undo?.EndUndo();
            item.BoardItem.GetComponent<IKeyCarrier>()?.CollectKey();
        }
    }

    /// <summary>What the player could tap comes first, what is hidden last.</summary>
    private MagnetItem? FindAndGetItemFromBoard(BasicCarType color) =>
        FindCar(color, isEnabled: true) ?? FindParkedCar(color) ?? FindCar(color, isEnabled: false)
        ?? FindHiddenCar(color, static cell => cell.BoardItem) ?? FindHiddenCar(color, static cell => cell.OverBoardItem);

    private MagnetItem? FindCar(BasicCarType color, bool isEnabled)
    {
        var cell = _cellGrid!.FirstOrDefault(cell => cell.BoardItem is { } item && item.IsEnabled == isEnabled
            && item.GetComponent<BasicCarMagnetComponent>()?.GetCarType() == color);
        if (cell is null)
            return null;
        var car = cell.BoardItem!.GetComponent<BasicCarMagnetComponent>()!.GetBoardItem(cell);
        Reveal(car);
        return Item(car, IsLeavingTunnel(car) ? MagnetItemPlace.Tunnel
            : isEnabled ? MagnetItemPlace.BoardClickable : MagnetItemPlace.BoardNonClickable);
    }

    private MagnetItem? FindParkedCar(BasicCarType color)
    {
        if (superUndo.GetSuperUndoItems().FirstOrDefault(item => item.GetCarType() == color) is not { } parked)
            return null;
        superUndo.RemoveItem(parked);
        return Item(parked.BoardItem, MagnetItemPlace.SuperUndo);
    }

    private MagnetItem? FindHiddenCar(BasicCarType color, Func<Cell, IBoardItem?> itemOf)
    {
        foreach (var cell in _cellGrid!.ToArray()) // taking a car out changes the board
        {
            if (itemOf(cell) is not { } holder || holder.GetComponent<IMagnetSource>() is not { } source
                || !source.TryGetItem(cell, color, out var car))
                continue;
            Reveal(car!);
            var item = Item(car!, source.MagnetItemPlace, holder.GetComponent<ITunnelMouth>()?.Facing ?? Direction.None, source.GetCenterPosition());
            return item;
        }

        return null;
    }

    private MagnetItem Item(IBoardItem car, MagnetItemPlace place, Direction tunnel = Direction.None, Vector3 center = default)
    {
        var item = _magnetItemPool.Get();
        item.SetBoardItem(car, place, tunnel, center);
        return item;
    }

    /// <summary>A closed curtain hides the cars below it.</summary>
    private static void Reveal(IBoardItem car)
    {
        if (car.GetComponent<BlastMechanicBoardItemMoveComponent>() is { } concealed && concealed.IsBlocked())
            concealed.ActivateBlockedItemWhenMagnetCall();
    }

    private static bool IsLeavingTunnel(IBoardItem car) =>
        car.GetComponent<ICarMotion>() is { MotionState: not MotionState.Arrived } motion
        && motion.GetPath().Any(static node => node.TargetType == TargetType.TunnelSpawnRoad);
}
