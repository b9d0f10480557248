using Engine.Hosting;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;

namespace Modules.Contexts.GamePlay.Teaching;

/// <summary>
/// The car to show a player who hesitates: one that completes three of a colour or frees a blocker; among equals one near the exit.
/// </summary>
public sealed class HintChoice(CellGrid grid, IReadOnlyList<StackItem> holder, BoardPositionInfoProvider places)
{
    private const int Completes = 10;
    private const int MakesPair = 4;
    private const int FreesBlocker = 5;

    public IBoardItem? Choose()
    {
        IBoardItem? best = null;
        int highest = -1;
        int row = 0;
        int equals = 0;
        foreach (var cell in grid)
        {
            if (cell.BoardItem is not BasicCarBoardItem { IsEnabled: true } car || car.GetComponent<BoardItemUndoComponent>() is { IsInUndo: true })
                continue;
            int value = ValueOf(car, cell);
            if (value > highest)
                (highest, row, equals) = (value, cell.BoardPosition.y, 0);
            // Cells come row by row from the exit. Each of the equal ones in a row has the same chance.
            if (value == highest && cell.BoardPosition.y == row && World.Current.Random.Next(++equals) == 0)
                best = car;
        }

        return best;
    }

    private int ValueOf(IBoardItem car, Cell cell)
    {
        int color = (int)car.GetComponent<BasicCarColorComponent>()!.GetCarType();
        int value = holder.Count(item => item.Id == color) switch { 1 => MakesPair, 2 => Completes, _ => 0 };
        if (car.GetComponent<BasicCarKeyComponent>() is { KeyId: > 0 })
            value += FreesBlocker;
        if (places.IsInFrontOfTunnel(cell.BoardPosition))
            value += FreesBlocker;
        if (places.IsNeighbourToBox(cell.BoardPosition))
            value += FreesBlocker;
        if (places.IsInCrossroad(car))
            value += FreesBlocker;
        return value;
    }
}
