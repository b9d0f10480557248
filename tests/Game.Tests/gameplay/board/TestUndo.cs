using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;

namespace Game.Tests.Gameplay.Board;

/// <summary>What the Undo booster does to a board.</summary>
public static class TestUndo
{
    public static void Undo(this LiveBoard board, IBoardItem car)
    {
        var (services, undo) = (board.Services, car.GetComponent<BoardItemUndoComponent>()!);
        var way = undo.GetPathForUndo();
        undo.SetIsInUndo(true);
        undo.UndoFinishRoad.Completed = _ =>
        {
            undo.UndoCompleted();
            car.GetComponent<BoardItemInteractionComponent>()!.SetClickStrategy(services.Strategies.BoardClickedStrategy);
        };
        ((LevelTrafficController)services.Traffic).StartMove(way, car);
        undo.UndoableCell!.Undo(car);
        services.StackController.RemoveBoardItemFromStack(car, 0);
        var action = services.ActionHistory.GetNewGameAction();
        action.GameActionType = GameActionType.UseUndo;
        action.BoardItem = car;
        services.ActionHistory.RecordGameAction(action);
        undo.DisableCells([.. board.Paths.FindPathAfterUndo()]);
    }
}
