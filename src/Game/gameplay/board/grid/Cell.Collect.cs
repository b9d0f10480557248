using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>How a cell's item leaves it, and who is woken by that.</summary>
public sealed partial class Cell
{
    /// <summary>
    /// The tap on the cell's free car. The order matters: the car has its move before the gate closes for it, and a spawner may fill
    /// the cell again before the path finder floods on from here.
    /// </summary>
    public void CollectBoardItem()
    {
        if (BoardItem is not { } car)
            return;
        car.GetComponent<IKeyCarrier>()?.CollectKey();
        Release(car);
        RecordClick(car);
        if (car.GetComponent<BoardItemUndoComponent>() is { } undo)
            undo.UndoableCell = this;
        _services.Traffic.StartUndoableMove(PathProperties, car);
        PathProperties.OnBoardItemStartToMove(car);
        _services.StackController.OnBoardItemStartMoveToStack(car);
        TriggerNeighbours(forceTriggerForBlocked: false);
        OnBoardItemRemoved.Invoke();
        _services.OnUserTakenAction();
    }

    /// <summary>Lifts the item off the board.</summary>
    public void RemoveBoardItem(bool triggerNeighbours)
    {
        if (BoardItem is not { } boardItem)
            return;
        Release(boardItem);
        OnBoardItemRemoved.Invoke();
        if (triggerNeighbours)
            TriggerNeighbours(IsBlockedByCurtain);
    }

    /// <summary>The box makes way for the car that was in it; nobody else is told.</summary>
    public void RemoveQuestionMark() => ReleaseBoardItem();

    /// <summary>Breaks the boxes beside, above and below.</summary>
    public void TriggerNeighbours(bool forceTriggerForBlocked)
    {
        TriggerNeighbour(Up.Cell, forceTriggerForBlocked);
        TriggerNeighbour(Down.Cell, forceTriggerForBlocked);
        TriggerNeighbour(Right.Cell, forceTriggerForBlocked);
        TriggerNeighbour(Left.Cell, forceTriggerForBlocked);
    }

    /// <summary>Nothing wakes across a curtain's edge; below the curtain only force does.</summary>
    public void TriggerNeighbour(Cell? neighbour, bool forceTriggerForBlocked)
    {
        if (neighbour is null || (neighbour.IsBehindCurtain ? !forceTriggerForBlocked : IsBehindCurtain))
            return;
        neighbour.IsTriggered = true;
        neighbour.BoardItem?.GetComponent<IBreakableBox>()?.DisappearQuestionMarkAndAddNewItemToCell(neighbour);
    }

    public void DisableCellLogically()
    {
        PathProperties.LosePath();
        BoardItem?.GetComponent<BoardItemInteractionComponent>()?.DisableItemLogically();
    }

    /// <summary>Unless the item has got another road meanwhile.</summary>
    public void DisableCellVisually() => BoardItem?.GetComponent<BoardItemInteractionComponent>()?.FixVisualAndLogicDifference();

    private void Release(IBoardItem boardItem)
    {
        boardItem.GetComponent<BoardItemInteractionComponent>()?.SetClickStrategy(_services.Strategies.StackClickedStrategy);
        ReleaseBoardItem();
    }

    private void RecordClick(IBoardItem car)
    {
        var action = _services.ActionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.ClickBoard;
        action.BoardItem = car;
        action.BoardPosition = BoardPosition;
        _services.ActionHistory.RecordGameAction(action);
    }
}
