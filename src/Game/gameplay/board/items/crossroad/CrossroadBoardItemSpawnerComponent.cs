using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// The queue of a side street. One car waits at its end; when the cell below the crossroad empties, it drives in and the next one comes
/// along. Undo sends both back.
/// </summary>
public sealed partial class CrossroadBoardItemSpawnerComponent(CrossroadBoardItemView view, CrossroadAnimationConfig config) : ICarHolder
{
    private readonly List<BasicCarBoardItemModel> _boardItemModels = [];
    private readonly List<IBoardItem> _waiting = [];

    /// <summary>What each car that left the queue goes back as.</summary>
    private readonly Dictionary<int, BasicCarBoardItemModel> _released = [];

    private IBoardItem _boardItem = null!;
    private LiveBoard _board = null!;
    private Cell _crossroad = null!;
    private Cell? _spawnCell;

    private int CarsToCome => _boardItemModels.Count + _waiting.Count;

    private bool IsHolding => _spawnCell?.OcuppyLocker.IsLockedBy(this) == true;

    public void Initialize(IBoardItem boardItem) => _boardItem = boardItem;

    public void SetModel(CrossroadBoardItemModel model, Cell cell, LiveBoard board)
    {
        (_crossroad, _board) = (cell, board);
        _boardItemModels.AddRange(QueuedCars.Unpack(model.BoardItemModels));
        ShowCount();
    }

    /// <summary>Those out of sight, without the one that waits.</summary>
    public int GetCarCountInside() => _boardItemModels.Count;

    /// <summary>The car that waits beside the crossroad.</summary>
    public IBoardItem? GetSpawnedBoardItem() => _waiting.FirstOrDefault();

    public IEnumerable<BasicCarType> GetCarTypes() =>
        _waiting.Select(ColorOf).Concat(_boardItemModels.Select(static car => car.BasicCarType));

    /// <summary>Keeps the cell below for the street. An empty street keeps none.</summary>
    public void SetSpawnCell(Cell cell)
    {
        _spawnCell = cell;
        cell.OnBoardItemUndo += UndoSpawnedItem;
        if (CarsToCome > 0)
            Hold(cell);
    }

    /// <summary>From the start a car waits there, and one stands in the cell.</summary>
    public void SpawnFirstItem()
    {
        _isTeleportMode = true;
        while (_waiting.Count == 0 && _boardItemModels.Count > 0)
            TrySpawnBoardItem();
        _isTeleportMode = false;
    }

    /// <summary>Both come along the street before an author's eyes.</summary>
    public void SpawnAndMoveFirstItem()
    {
        float delay = config.InitialAnimationDelay;
        if (_spawnCell is { BoardItem: BasicCarBoardItem first, IsBlockedByCurtain: false } cell)
        {
            DriveInFromStreet(first, cell, delay);
            delay += StreetSeconds + config.ToWaitingDelay;
        }

        if (GetSpawnedBoardItem() is not { } next)
            return;
        SetOnTheRoad(next);
        PlaceInStreet(next);
        DriveToWaitingPosition(next, delay);
    }

    /// <summary>The next car comes to the street's end; the one that waits there drives into the cell, if that is empty.</summary>
    public void TrySpawnBoardItem()
    {
        if (_boardItemModels.Count > 0)
            SpawnAndMoveToWaitingPosition(TakeAt(0));
        if (_waiting.Count > 0 && _spawnCell is { BoardItem: null })
            MoveWaitingCarToCell();
        ShowCount();
        StopIfEmpty();
    }

    /// <summary>A tap on the car that waits: it shakes its head.</summary>
    public void PlayIdleAnimationForWaitingBoardItem()
    {
        if (GetSpawnedBoardItem() is { } car)
            TapAnswer.Refuse(car);
    }

    /// <summary>For the magnet, as long as somebody waits: that car, or the first of the colour behind it. It belongs to no cell.</summary>
    public bool TryGetItem(Cell cell, BasicCarType carType, out IBoardItem? boardItem)
    {
        boardItem = null;
        if (GetSpawnedBoardItem() is not { } waiting)
            return false;
        if (ColorOf(waiting) == carType)
        {
            _waiting.Remove(waiting);
            waiting.GetComponent<BoardItemUndoComponent>()!.KillCrossroadAnimation();
            TrySpawnBoardItem();
            boardItem = waiting;
            return true;
        }

        int index = _boardItemModels.FindIndex(car => car.BasicCarType == carType);
        if (index >= 0)
            boardItem = SpawnItemIndexOf(cell, index);
        return boardItem is not null;
    }

    /// <summary>The undone car needs the cell: the one that came into it waits again, and the one that waited leaves.</summary>
    public void UndoSpawnedItem(IBoardItem boardItem)
    {
        if (!_released.ContainsKey(boardItem.InstanceId))
            return;
        boardItem.GetComponent<ICarMotion>()!.OnForceArrived();
        _board.Services.Traffic.ForceStopBoardItem(boardItem);
        if (GetSpawnedBoardItem() is { } waiting)
            UndoWaitingCar(waiting);
        if (!IsHolding)
            Hold(_spawnCell!);
        _spawnCell!.OcuppyLocker.UnLock(boardItem);
        _waiting.Add(boardItem);
        DriveBackToWaitingPosition(boardItem);
        ShowCount();
    }

    public void Dispose()
    {
        if (_spawnCell is { } cell)
        {
            cell.OnBoardItemUndo -= UndoSpawnedItem;
            cell.OnBoardItemRemoved.Unsubscribe(TrySpawnBoardItem);
        }

        _spawnCell = null;
        _waiting.ForEach(static car => car.Destroy());
        _waiting.Clear();
        _boardItemModels.Clear();
        _released.Clear();
    }

    private static BasicCarType ColorOf(IBoardItem car) => car.GetComponent<BasicCarColorComponent>()!.GetCarType();

    private IBoardItem SpawnItemIndexOf(Cell cell, int index)
    {
        var car = Spawn(cell, TakeAt(index));
        car.GetComponent<BoardItemInteractionComponent>()!.EnableItem();
        car.GetComponent<IBoardItemVisual>()?.StopSmoke();
        ShowCount();
        StopIfEmpty();
        return car;
    }

    private void UndoWaitingCar(IBoardItem car)
    {
        _waiting.Remove(car);
        _released.Remove(car.InstanceId, out var model);
        _boardItemModels.Insert(0, model!);
        DriveBackIntoStreet(car);
    }

    private BasicCarBoardItemModel TakeAt(int index)
    {
        var model = _boardItemModels[index];
        _boardItemModels.RemoveAt(index);
        return model;
    }

    /// <summary>The number of cars still to come, the one that waits included.</summary>
    private void ShowCount()
    {
        view.SetCount(CarsToCome);
        _boardItem.CanPreventLevelEnd = CarsToCome > 0;
    }

    private void Hold(Cell cell)
    {
        cell.OcuppyLocker.Lock(this);
        cell.OnBoardItemRemoved.Subscribe(TrySpawnBoardItem);
    }

    private void StopIfEmpty()
    {
        if (CarsToCome > 0 || _spawnCell is not { } cell)
            return;
        cell.OcuppyLocker.UnLock(this);
        cell.OnBoardItemRemoved.Unsubscribe(TrySpawnBoardItem);
    }
}
