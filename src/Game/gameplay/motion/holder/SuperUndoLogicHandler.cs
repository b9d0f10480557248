using System.Numerics;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion.Holder;

/// <summary>
/// The row of cars that Super Undo took out of the holder. A tap sends one back while the holder has room. A board begins with
/// <see cref="Initialize"/>, after the holder's, and ends with <see cref="Dispose"/>.
/// </summary>
public sealed class SuperUndoLogicHandler(SuperUndoBoardView superUndoBoardView, GamePlayItemColliderProvider colliders, BoardServices services)
    : IUndoableCell
{
    private List<SuperUndoItem> _superUndoItems = null!;
    private IRoad _superUndoLandingRoad = null!;
    private IRoad _superUndoItemsRelocationRoad = null!;
    private IRoad _superUndoEjectRoad = null!;

    public void Initialize()
    {
        var roads = new SuperUndoRoads(this, services);
        superUndoBoardView.Parked = _superUndoItems = [];
        _superUndoLandingRoad = roads.CreateLandingRoad(superUndoBoardView.YLowerLimit, superUndoBoardView.YUpperLimit);
        _superUndoItemsRelocationRoad = roads.CreateRelocationRoad();
        _superUndoEjectRoad = roads.CreateEjectRoad(services.StackController.SuperUndoToStackRoad);
        SignalBus.Get<SuperUndoBoardItemClicked>().Subscribe(OnBoardItemClicked);
    }

    public void Dispose()
    {
        SignalBus.Leave(this);
        foreach (var item in _superUndoItems)
            item.BoardItem.Destroy();
        _superUndoItems.Clear();
    }

    /// <summary>The way from the holder onto the row.</summary>
    public IRoad GetRoad() => _superUndoLandingRoad;

    /// <summary>The parked cars from left to right. The row goes on as far as it must.</summary>
    public IReadOnlyList<SuperUndoItem> GetSuperUndoItems() => _superUndoItems;

    public bool CanUseSuperUndo() =>
        services.StackController.GetItemCountSitOnStack() > 0 && !services.StackController.IsLastItemSitOnStackSelectedForMatch();

    /// <summary>Keeps the next place on the row for the car.</summary>
    public void OnSuperUndoUsed(IBoardItem boardItem)
    {
        colliders.MoveItemToSuperUndoBoard(boardItem);
        var item = boardItem.GetComponent<SuperUndoItem>()!;
        _superUndoItems.Add(item);
        item.Position = _superUndoItems.Count - 1;
    }

    /// <summary>On a row that is longer than the holder the others stand closer together now.</summary>
    /// <param name="count">So many cars were just parked, and are on their way.</param>
    public void MakeRoomFor(int count)
    {
        if (_superUndoItems.Count <= HolderRules.StackCapacity)
            return;
        for (int i = 0; i < _superUndoItems.Count - count; i++)
            MoveUp(_superUndoItems[i].BoardItem);
    }

    public bool IsOnRow(int instanceId) => IndexOf(instanceId) >= 0;

    /// <summary>The origin for a car that is not on the row.</summary>
    public Vector3 GetItemWorldPosition(int instanceId) =>
        IndexOf(instanceId) is >= 0 and var index ? superUndoBoardView.GetPosition(index) : default;

    /// <summary>From now on the car can be tapped.</summary>
    public void OnBoardItemSitOnSuperUndoStack(IBoardItem boardItem) => SetClickStrategy(boardItem, services.Strategies.SuperUndoClickedStrategy);

    public void OnBoardItemClicked(BoardPosition boardPosition)
    {
        int place = boardPosition.x;
        if (place < 0 || place >= _superUndoItems.Count)
            return;
        var item = _superUndoItems[place];
        if (!services.StackController.IsStackEmptyForNewItem())
        {
            TapAnswer.Refuse(item.BoardItem);
            return;
        }

        TapAnswer.Accept();
        SendToHolder(item.BoardItem, place);
        RemoveItem(item);
        for (int i = place; i < _superUndoItems.Count; i++)
            _superUndoItems[i].BoardItem.GetComponent<ICarMotion>()!.OnStackPositionChanged();
    }

    /// <summary>Takes a car off the row, which closes up. Whoever took it moves it.</summary>
    public void RemoveItem(SuperUndoItem item)
    {
        int place = _superUndoItems.IndexOf(item);
        if (place < 0)
            return;
        bool wasLong = _superUndoItems.Count > HolderRules.StackCapacity; // then also those before it move
        _superUndoItems.RemoveAt(place);
        for (int i = wasLong ? 0 : place; i < _superUndoItems.Count; i++)
        {
            _superUndoItems[i].Position = i;
            MoveUp(_superUndoItems[i].BoardItem);
        }
    }

    /// <summary>The car comes back at the right end of the row.</summary>
    public void Undo(IBoardItem boardItem)
    {
        OnSuperUndoUsed(boardItem);
        boardItem.GetComponent<ICarMotion>()!.OnStackPositionChanged();
        MakeRoomFor(1);
    }

    private void SendToHolder(IBoardItem car, int place)
    {
        colliders.MoveItemFromSuperUndoBoard(car);
        var action = services.ActionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.ClickSuperUndoBoard;
        action.BoardItem = car;
        action.BoardPosition = new BoardPosition(place, 0);
        services.ActionHistory.RecordGameAction(action);

        services.StackController.OnBoardItemStartMoveToStack(car);
        car.GetComponent<BoardItemUndoComponent>()!.UndoableCell = this;
        SetClickStrategy(car, services.Strategies.StackClickedStrategy);
        services.Traffic.StartUndoableMove(_superUndoEjectRoad, car);
    }

    private void MoveUp(IBoardItem car)
    {
        car.GetComponent<BoardItemUndoComponent>()?.EndUndo();
        SetClickStrategy(car, services.Strategies.StackClickedStrategy); // no taps while it slides
        services.Traffic.StartMove(_superUndoItemsRelocationRoad, car);
    }

    private int IndexOf(int instanceId) => _superUndoItems.FindIndex(item => item.InstanceId == instanceId);

    private static void SetClickStrategy(IBoardItem boardItem, IBoardItemClickStrategy strategy) =>
        boardItem.GetComponent<BoardItemInteractionComponent>()?.SetClickStrategy(strategy);
}
