using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// The tunnel's queue. While it lasts, the cell in front is never left empty: whoever leaves it is followed by the next car. Undo brings
/// the follower back in.
/// </summary>
public sealed class TunnelBoardItemSpawnerComponent(TunnelBoardItemView view, TunnelDoorAnimationComponent door) : ITunnelMouth, ICarHolder
{
    private readonly List<BasicCarBoardItemModel> _boardItemModels = [];
    private readonly Dictionary<int, BasicCarBoardItemModel> _released = [];
    private IBoardItem _boardItem = null!;
    private LiveBoard _board = null!;
    private BoardPosition _spawnCellPosition;
    private Cell? _spawnCell;

    public Direction Facing => view.Facing;

    private bool IsHolding => _spawnCell?.OcuppyLocker.IsLockedBy(this) == true;

    public void Initialize(IBoardItem boardItem) => _boardItem = boardItem;

    public void SetModel(TunnelBoardItemModel model, LiveBoard board)
    {
        _board = board;
        _spawnCellPosition = new BoardPosition(model.TargetBoardPosition.X, model.TargetBoardPosition.Y);
        _boardItemModels.AddRange(QueuedCars.Unpack(model.BoardItemModels));
        ShowCount();
    }

    public int GetCarCountInside() => _boardItemModels.Count;

    public IReadOnlyList<BasicCarBoardItemModel> GetBoardItemModels() => _boardItemModels;

    public IEnumerable<BasicCarType> GetCarTypes() => _boardItemModels.Select(static car => car.BasicCarType);

    /// <summary>Keeps the cell in front for the tunnel. An empty tunnel keeps none.</summary>
    public void FindTarget(CellGrid cellGrid)
    {
        var cell = _spawnCell = cellGrid.GetAtPosition(_spawnCellPosition)!;
        cell.OnBoardItemUndo += UndoSpawnedItem;
        if (_boardItemModels.Count > 0)
            Hold(cell);
    }

    /// <summary>The cell in front is empty: sends the next car.</summary>
    public void TrySpawnBoardItem()
    {
        var model = TakeAt(0);
        var cell = _spawnCell!;
        var car = _board.Spawner.AddBoardItemToCell(cell.BoardPosition, model)!;
        car.GetComponent<BoardItemInteractionComponent>()!.EnableStrategy = _board.Services.Strategies.BasicCarOnTheRoadEnableStrategy;
        car.BoardItemView!.Transform.Position = view.CarSpawnPoint;
        car.BoardItemView.Transform.LocalRotation = view.CarRotation;
        var way = new TunnelSpawnRoad(view.CarSpawnPoint, new TunnelLogicRoad(cell, _board.Services));
        _board.Services.Traffic.StartMoveToTarget(way, cell.PathProperties, car);
        _released[car.InstanceId] = model;
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorTunnelSpawn);
        _boardItem.GetComponent<IBoardItemVisual>()!.PlayDownCenterPivotScale();
        CloseIfEmpty(car);
    }

    /// <summary>The magnet takes a car out of the queue. It belongs to no cell.</summary>
    public IBoardItem SpawnItemIndexOf(Cell cell, int index)
    {
        var model = TakeAt(index);
        var car = _board.Spawner.SpawnBoardItem(cell, model)!;
        car.GetComponent<BoardItemInteractionComponent>()!.EnableItem();
        car.BoardItemView!.Transform.Position = view.CarSpawnPoint;
        CloseIfEmpty(car);
        return car;
    }

    /// <summary>An undone car needs the cell: the one that followed it drives back in and is the first again.</summary>
    public void UndoSpawnedItem(IBoardItem boardItem)
    {
        if (!_released.Remove(boardItem.InstanceId, out var model))
            return;
        var strategies = _board.Services.Strategies;
        var interaction = boardItem.GetComponent<BoardItemInteractionComponent>()!;
        interaction.SetClickable(false);
        interaction.EnableStrategy = strategies.BasicCarOnTheRoadEnableStrategy;
        interaction.SetClickStrategy(strategies.BasicCarOnTheRoadClickStrategy);
        if (!IsHolding)
        {
            Hold(_spawnCell!);
            door.PlayOpenTunnelAnimation();
        }

        _spawnCell!.OcuppyLocker.UnLock(boardItem);
        _boardItemModels.Insert(0, model);
        ShowCount();
        _board.Services.Traffic.StartSequentialMove(new TunnelSpawnUndoRoad(view.CarSpawnPoint, boardItem.Destroy), boardItem);
    }

    public void Dispose()
    {
        if (_spawnCell is { } cell)
        {
            cell.OnBoardItemUndo -= UndoSpawnedItem;
            cell.OnBoardItemRemoved.Unsubscribe(TrySpawnBoardItem);
        }

        _spawnCell = null;
        _boardItemModels.Clear();
        _released.Clear();
    }

    private BasicCarBoardItemModel TakeAt(int index)
    {
        var model = _boardItemModels[index];
        _boardItemModels.RemoveAt(index);
        ShowCount();
        return model;
    }

    private void ShowCount()
    {
        view.SetCount(_boardItemModels.Count);
        _boardItem.CanPreventLevelEnd = _boardItemModels.Count > 0;
    }

    private void Hold(Cell cell)
    {
        cell.OcuppyLocker.Lock(this);
        cell.OnBoardItemRemoved.Subscribe(TrySpawnBoardItem);
    }

    private void CloseIfEmpty(IBoardItem last)
    {
        if (_boardItemModels.Count > 0 || _spawnCell is not { } cell)
            return;
        cell.OcuppyLocker.UnLock(this);
        cell.OnBoardItemRemoved.Unsubscribe(TrySpawnBoardItem);
        door.PlayCloseTunnelAnimation(last.BoardItemView!.Transform);
    }
}
