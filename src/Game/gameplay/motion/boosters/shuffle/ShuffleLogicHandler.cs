using Engine.Hosting;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Marks what a shuffle may move.</summary>
public sealed class BasicCarShuffleComponent : IComponent;

/// <summary>A car in the air, and where it will land.</summary>
public sealed class ShuffleAnimationItemModel : PoolableObject<ShuffleAnimationItemModel>
{
    public IBoardItem BoardItem { get; set; } = null!;

    public Cell From { get; set; } = null!;

    public Cell To { get; set; } = null!;
}

/// <summary>
/// The Shuffle booster: deals the standing cars out anew on the cells that they stand on. So all roads stay as they are, and whoever
/// lands at the end of a free one can be tapped.
/// </summary>
public sealed class ShuffleLogicHandler(
    ShuffleWhirlpoolAnimationHandler animation, ActionHistory actionHistory, BoardItemStrategyPool strategies) : IService
{
    private List<Cell> _disabledCells = null!;
    private List<Cell> _enabledCells = null!;
    private List<ShuffleAnimationItemModel> _shuffleAnimationItemModels = null!;
    private ObjectPool<ShuffleAnimationItemModel> _shuffleAnimationItemModelPool = null!;
    private InputBlock? _block;
    private CellGrid? _cellGrid;

    public void Initialize()
    {
        _disabledCells = [];
        _enabledCells = [];
        _shuffleAnimationItemModels = [];
        _shuffleAnimationItemModelPool = new ObjectPool<ShuffleAnimationItemModel>();
    }

    /// <summary>Each board begins without a car in the air.</summary>
    public void SetCellGrid(CellGrid cellGrid)
    {
        Stop();
        _cellGrid = cellGrid;
    }

    public bool IsShuffling => animation.IsShuffling;

    /// <summary>Whether a shuffle would change anything: two cars that stand free.</summary>
    public bool CanUseShuffle() => !animation.IsShuffling && _cellGrid?.Where(IsFree).Take(2).Count() == 2;

    public void OnShuffleButtonClicked() => Shuffle();

    public void Shuffle()
    {
        Stop();
        _block = new InputBlock();
        try
        {
            var action = actionHistory.GetNewGameAction();
            action.GameActionType = GameActionType.UseShuffle;
            actionHistory.RecordGameAction(action);
            TakeUp();
            Deal();
            animation.StartShuffleAnimation(_shuffleAnimationItemModels, Stop);
        }
        catch (Exception e)
        {
            Stop();
            FirebaseCrashlyticsWrapper.LogExceptionImportant("ShuffleLogicHandler Shuffle", e);
        }
    }

    /// <summary>However it ends, touches return.</summary>
    public void Stop()
    {
        animation.Stop();
        foreach (var model in _shuffleAnimationItemModels)
            model.OnRecycle();
        _shuffleAnimationItemModels.Clear();
        _block?.Dispose();
        _block = null;
    }

    private static bool IsFree(Cell cell) =>
        cell.BoardItem is { } item && !cell.IsBlockedByCurtain
        && item.GetComponent<BasicCarShuffleComponent>() is not null
        && item.GetComponent<BasicCarKeyComponent>()?.IsKeyModelNull() != false
        && item.GetComponent<BoardItemUndoComponent>()?.IsCrossRoadAnimationPlaying() != true
        && item.GetComponent<ICarMotion>()?.MotionState == MotionState.Arrived;

    private void TakeUp()
    {
        _disabledCells.Clear();
        _enabledCells.Clear();
        foreach (var cell in _cellGrid!.Where(IsFree).ToArray())
        {
            var car = cell.BoardItem!;
            car.GetComponent<BoardItemMoveComponent>()?.OnShuffleCall();
            (car.IsEnabled ? _enabledCells : _disabledCells).Add(cell);
            cell.ReleaseBoardItem();
            var model = _shuffleAnimationItemModelPool.Get();
            (model.BoardItem, model.From) = (car, cell);
            _shuffleAnimationItemModels.Add(model);
        }
    }

    private void Deal()
    {
        foreach (var model in _shuffleAnimationItemModels)
        {
            int index = World.Current.Random.Next(_enabledCells.Count + _disabledCells.Count);
            bool isFree = index < _enabledCells.Count;
            var cells = isFree ? _enabledCells : _disabledCells;
            int place = isFree ? index : index - _enabledCells.Count;
            var cell = model.To = cells[place];
            cells.RemoveAt(place);

            var interaction = model.BoardItem.GetComponent<BoardItemInteractionComponent>()!;
            if (isFree)
                interaction.EnableItem();
            else
                interaction.DisableItem(withVisuals: true);
            cell.OnBoardItemSpawn(model.BoardItem);
            model.BoardItem.BoardItemView!.BoardItemCollider?.Initialize(cell.BoardPosition, strategies.BoardClickedStrategy);
        }
    }
}
