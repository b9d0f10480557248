using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The Undo booster: the car that was collected last drives back the way it came, into the place that it left.</summary>
public sealed class UndoLogicHandler(
    ActionHistory actionHistory, LevelTrafficController levelTrafficController, StackController stackController, BoardItemStrategyPool strategies,
    BoosterSigns signs) : IService
{
    /// <summary>The cars on their way back, with what shows it.</summary>
    private Dictionary<int, (IBoardItem Car, GameObject? Signs)> _boardItems = null!;

    public void Initialize() => _boardItems = [];

    public bool CanUseUndo() => FindCar(out _, out _);

    public void OnUndoButtonClicked()
    {
        if (!FindCar(out var undo, out var car))
            return;
        StartUndo(undo, car);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.WexmoorUndo);
    }

    /// <summary>The place takes the car back at once, while it is still on its way; the holder closes up behind it.</summary>
    public void StartUndo(BoardItemUndoComponent undo, IBoardItem boardItem)
    {
        try
        {
            var way = undo.GetPathForUndo();
            _boardItems[boardItem.InstanceId] = (boardItem, null);
            undo.StartUndo();
            undo.UndoFinishRoad.BeforeCompleted = OnBoardItemUndoBeforeCompleted;
            undo.UndoFinishRoad.Completed = OnBoardItemUndoCompleted;
            levelTrafficController.StartMove(way, boardItem);
            undo.UndoableCell?.Undo(boardItem);
            stackController.RemoveBoardItemFromStack(boardItem, replacementDelay: 0);

            var action = actionHistory.GetNewGameAction();
            action.GameActionType = GameActionType.UseUndo;
            action.BoardItem = boardItem;
            actionHistory.RecordGameAction(action);
            SignalBus.Get<OnUndoUsed>().Invoke(boardItem);
            _boardItems[boardItem.InstanceId] = (boardItem, signs.ShowUndo(boardItem.GetComponent<BoardItemMoveComponent>()!.GetWayBack()));
        }
        catch (Exception e)
        {
            // A car that is thought to be on its way back passes every gate.
            undo.SetIsInUndo(false);
            _boardItems.Remove(boardItem.InstanceId);
            FirebaseCrashlyticsWrapper.LogExceptionImportant("UndoLogicHandler StartUndo", e);
        }
    }

    /// <summary>The car can be tapped again where it stands.</summary>
    public void OnBoardItemUndoBeforeCompleted(int instanceId)
    {
        if (_boardItems.TryGetValue(instanceId, out var undone))
            undone.Car.GetComponent<BoardItemInteractionComponent>()?.SetClickStrategy(strategies.BoardClickedStrategy);
    }

    public void OnBoardItemUndoCompleted(int instanceId)
    {
        if (!_boardItems.Remove(instanceId, out var undone))
            return;
        undone.Car.GetComponent<BoardItemUndoComponent>()?.UndoCompleted();
        if (undone.Signs is not null)
            BoosterSigns.End(undone.Signs);
    }

    private bool FindCar([NotNullWhen(true)] out BoardItemUndoComponent? undo, [NotNullWhen(true)] out IBoardItem? car)
    {
        car = actionHistory.GetLastUndoableAction()?.BoardItem;
        undo = car?.GetComponent<BoardItemUndoComponent>();
        return undo is not null;
    }
}
