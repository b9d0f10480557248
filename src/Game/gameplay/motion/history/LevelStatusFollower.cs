using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Counts the cars of each colour that are still somewhere on the board, and keeps the log of the player's moves.</summary>
public sealed class LevelStatusFollower
{
    private readonly Dictionary<BasicCarType, int> _carTypeCount = [];

    public LevelHistory LevelHistory { get; } = new();

    /// <summary>Called once the board's items stand in their cells.</summary>
    public void Initialize(CellGrid cellGrid)
    {
        foreach (var cell in cellGrid)
        {
            Count(cell.BoardItem);
            Count(cell.OverBoardItem);
        }

        SignalBus.Get<OnUserActionSignal>().Subscribe(UpdateDictionary);
        LevelHistory.Initialize();
    }

    public void Dispose()
    {
        SignalBus.Leave(this);
        LevelHistory.Dispose();
    }

    /// <summary>Fails for a colour that the board never had.</summary>
    public int GetCarCountInBoard(BasicCarType basicCarType) => _carTypeCount[basicCarType];

    private void Count(IBoardItem? boardItem)
    {
        Add(boardItem, 1);
        foreach (var basicCarType in boardItem?.GetComponent<ICarHolder>()?.GetCarTypes() ?? [])
            Add(basicCarType, 1);
    }

    private void UpdateDictionary(GameAction action)
    {
        switch (action.GameActionType)
        {
            case GameActionType.CollectTile or GameActionType.CollectTileMatch:
                Add(action.BoardItem, -1);
                break;
            case GameActionType.UseUndo:
                Add(action.BoardItem, 1);
                break;
            case GameActionType.UseMagnet:
                action.BoardItems.ForEach(car => Add(car, -1));
                break;
            case GameActionType.UseSuperUndo:
                action.BoardItems.ForEach(car => Add(car, 1));
                break;
        }
    }

    private void Add(IBoardItem? boardItem, int count)
    {
        if (boardItem?.GetComponent<BasicCarColorComponent>() is { } color)
            Add(color.GetCarType(), count);
    }

    private void Add(BasicCarType basicCarType, int count) =>
        _carTypeCount[basicCarType] = _carTypeCount.GetValueOrDefault(basicCarType) + count;
}
