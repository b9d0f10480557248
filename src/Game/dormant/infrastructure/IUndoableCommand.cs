namespace Modules.Infrastructure;

public interface IUndoableCommand : ICommand
{
    void Undo();
}
