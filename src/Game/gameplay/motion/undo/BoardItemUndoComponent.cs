using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>What a car needs to find its way back.</summary>
public sealed class BoardItemUndoComponent : IComponent
{
    /// <summary>The car is being driven back: gates let it pass.</summary>
    public bool IsInUndo { get; private set; }

    /// <summary>Where the car was last taken from.</summary>
    public IUndoableCell? UndoableCell { get; set; }

    public void Initialize(IBoardItem boardItem)
    {
    }

    public void SetIsInUndo(bool isInUndo) => IsInUndo = isInUndo;

    public void Dispose()
    {
        IsInUndo = false;
        UndoableCell = null;
    }
}
