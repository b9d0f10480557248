using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Counts what a level file holds, wherever it is hidden.</summary>
internal sealed class BoardContents
{
    private readonly HashSet<BasicCarType> _colors = [];

    public BoardContents(LevelModel board)
    {
        foreach (var cell in board.CellGridModel.CellModels)
        {
            if (cell.BoardItemModel is BasicCarBoardItemModel)
                VisibleCarCount++;
            if (cell.BoardItemModel is { } item)
                Count(item);
            if (cell.OverBoardItemModel is { } over)
                Count(over);
        }
    }

    public int CarCount { get; private set; }

    public int VisibleCarCount { get; }

    public int ColorCount => _colors.Count;

    public int BoxCount { get; private set; }

    public int TunnelCount { get; private set; }

    public int TunnelCarCount { get; private set; }

    public int ElevatorCount { get; private set; }

    public int ElevatorSpace { get; private set; }

    private void Count(BoardItemModel item)
    {
        switch (item)
        {
            case BasicCarBoardItemModel car:
                CarCount++;
                _colors.Add(car.BasicCarType);
                break;
            case QuestionMarkBoardItemModel:
                BoxCount++;
                break;
            case TunnelBoardItemModel tunnel:
                TunnelCount++;
                TunnelCarCount += tunnel.BoardItemModels.Count(inside => inside is BasicCarBoardItemModel);
                break;
            case ElevatorBoardItemModel elevator:
                ElevatorCount++;
                ElevatorSpace += elevator.ElevatorPositions.Count;
                break;
        }

        foreach (var inside in BlockerKinds.Inside(item))
            Count(inside);
    }
}
