namespace Modules.Infrastructure;

/// <summary>A flow of several steps, such as a scene switch. Queue it with <see cref="CommandExecutor"/>.</summary>
public interface ICommand : IDisposable
{
    Task ExecuteAsync();
}

public interface IUndoableCommand : ICommand
{
    void Undo();
}
