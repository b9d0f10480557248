using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// The layers below a lift's block of cells. When the last item has left the block, it is closed until the last car has driven off it;
/// then the next layer rises.
/// </summary>
/// <remarks>
/// It looks at its block each frame: cars leave it by taps and boosters, tunnels and side streets may feed it, and it can be empty from
/// the start.
/// </remarks>
public sealed class ElevatorItemSpawnerComponent(ElevatorSpawnAnimationComponent animation) : ICarHolder, IMagnetSource, IFrameUpdate
{
    private readonly List<ElevatorLayerModel> _layers = [];
    private readonly List<Cell> _targetCells = [];
    private IBoardItem _boardItem = null!;
    private LiveBoard _board = null!;
    private bool _isClosed;

    /// <summary>Layers that have not risen yet.</summary>
    public int LayerCount => _layers.Count;

    /// <summary>The cells of its block.</summary>
    public IReadOnlyList<Cell> TargetCells => _targetCells;

    /// <summary>The next layer is about to rise. A curtain that opens above the block may hold some of its cells for a moment.</summary>
    public bool IsDue => _layers.Count > 0
        && _targetCells.TrueForAll(static cell => cell is { BoardItem: null or MagnetMockBoardItem, IsBlockedByCurtain: false });

    public MagnetItemPlace MagnetItemPlace => MagnetItemPlace.Elevator;

    public void Initialize(IBoardItem boardItem) => _boardItem = boardItem;

    public void SetModel(ElevatorBoardItemModel model, LiveBoard board)
    {
        _board = board;
        foreach (var layer in model.ElevatorLayerModels)
            _layers.Add(new ElevatorLayerModel { ElevatorContentModels = layer.ElevatorContentModels.ConvertAll(Copy) });
        foreach (var position in model.ElevatorPositions)
            if (board.Grid.GetAtPosition(position.X, position.Y) is { } cell)
                _targetCells.Add(cell);
        animation.Place(_targetCells, isOpen: _layers.Count > 0);
        CountCars();
    }

    public IEnumerable<BasicCarType> GetCarTypes() => _layers
        .SelectMany(static layer => layer.ElevatorContentModels)
        .Select(static content => QueuedCars.Find(content.BoardItemModel))
        .OfType<BasicCarBoardItemModel>()
        .Select(static car => car.BasicCarType);

    /// <summary>Play begins. Answers where the block's cells are.</summary>
    public IReadOnlyList<Vector3> Start()
    {
        if (_layers.Count > 0)
        {
            _board.Services.Updater.AddFrameUpdate(this);
            TrySpawnBoardItem();
        }

        return _targetCells.ConvertAll(static cell => cell.WorldPosition);
    }

    public void FrameUpdate(float elapsedSeconds) => TrySpawnBoardItem();

    public void TrySpawnBoardItem()
    {
        bool isDue = IsDue;
        if (isDue != _isClosed)
        {
            SetClosed(isDue);
            _board.Paths.FindPathAnew();
        }

        if (isDue && !animation.IsPlaying && !IsAnybodyOnBlock())
            SpawnLayer();
    }

    /// <summary>For the magnet: the first car of the colour, from the highest layer that has one. It belongs to no cell.</summary>
    public bool TryGetItem(Cell cell, BasicCarType carType, out IBoardItem? boardItem)
    {
        boardItem = null;
        foreach (var layer in _layers)
        {
            if (ElevatorItemRemover.Remove(layer, carType) is not { } car)
                continue;
            boardItem = _board.Spawner.SpawnBoardItem(cell, car);
            CountCars();
            return true;
        }

        return false;
    }

    /// <summary>Where the magnet's cars come up.</summary>
    public Vector3 GetCenterPosition() => animation.GetCenterPosition();

    public void Dispose()
    {
        if (_board is not null)
            _board.Services.Updater.RemoveFrameUpdate(this);
        _layers.Clear();
        _targetCells.Clear();
        _isClosed = false;
    }

    private static ElevatorContentModel Copy(ElevatorContentModel content) =>
        new() { BoardPositionModel = content.BoardPositionModel, BoardItemModel = content.BoardItemModel };

    /// <summary>Nobody sets out across the block any more: however fast the taps come, the next layer counts from here on.</summary>
    private void SetClosed(bool isClosed)
    {
        _isClosed = isClosed;
        foreach (var cell in _targetCells)
        {
            cell.IsTriggered = false;
            if (isClosed)
                cell.OcuppyLocker.Lock(this);
            else
                cell.OcuppyLocker.UnLock(this);
        }
    }

    /// <summary>
    /// Cars that set out earlier still come by, and the last one stands there until its gate opens. Placeholders wait for their curtain.
    /// </summary>
    private bool IsAnybodyOnBlock() => _targetCells.Exists(static cell => cell.BoardItem is not null || cell.PathProperties.IsBlocked())
        || _board.Services.Traffic.TrafficDestinationController.CheckAnyItemWillGoThatDestination(_targetCells);

    private void SpawnLayer()
    {
        SendGameAction();
        var layer = _layers[0];
        _layers.RemoveAt(0);
        var risen = new List<IBoardItem>();
        foreach (var content in layer.ElevatorContentModels)
        {
            var position = new BoardPosition(content.BoardPositionModel.X, content.BoardPositionModel.Y);
            if (_targetCells.Find(cell => cell.BoardPosition == position) is not { } cell)
                continue;
            var item = cell.IsTriggered ? QueuedCars.Find(content.BoardItemModel) ?? content.BoardItemModel : content.BoardItemModel;
            if (_board.Spawner.AddBoardItemToCell(position, item) is { } boardItem)
                risen.Add(boardItem);
        }

        if (risen.Count > 0 || _layers.Count == 0) // an empty layer is followed by the next one
            SetClosed(false);
        SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ElevatorSpawn);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorElevatorRise);
        _board.Follow(animation.PlaySpawnAnimation(risen, IsOnBlock, isLastLayer: _layers.Count == 0));
        CountCars();
        if (_layers.Count == 0)
            _board.Services.Updater.RemoveFrameUpdate(this);
        _board.Paths.FindPathAnew();

        bool IsOnBlock(IBoardItem boardItem) => _targetCells.Exists(cell => cell.BoardItem == boardItem);
    }

    /// <summary>Undo doesn't reach beyond it.</summary>
    private void SendGameAction()
    {
        var action = _board.Services.ActionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.SpawnElevatorLayer;
        _board.Services.ActionHistory.RecordGameAction(action);
    }

    private void CountCars() => _boardItem.CanPreventLevelEnd = GetCarTypes().Any();
}
