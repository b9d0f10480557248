using Engine.Time;

namespace Modules.Infrastructure;

/// <summary>Undo and redo for an editor.</summary>
public sealed class CommandHistoryManager
{
    private readonly Stack<IUndoableCommand> _executedCommands = [];
    private readonly Stack<IUndoableCommand> _undoneCommands = [];

    public void ExecuteCommand(IUndoableCommand command)
    {
        command.ExecuteAsync().Forget();
        _executedCommands.Push(command);
        _undoneCommands.Clear();
    }

    public void Undo()
    {
        if (!_executedCommands.TryPop(out var command))
            return;
        command.Undo();
        _undoneCommands.Push(command);
    }

    public void Redo()
    {
        if (!_undoneCommands.TryPop(out var command))
            return;
        command.ExecuteAsync().Forget();
        _executedCommands.Push(command);
    }
}
