using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>A place that takes a car back when an undo drives it home.</summary>
public interface IUndoableCell
{
    void Undo(IBoardItem boardItem);
}
