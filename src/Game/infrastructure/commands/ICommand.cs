namespace Modules.Infrastructure;

/// <summary>A flow of several steps, such as a scene switch. Queue it with <see cref="CommandExecutor"/>.</summary>
public interface ICommand : IDisposable
{
    Task ExecuteAsync();

    /// <summary>Called once the command has ended; most hold nothing.</summary>
    void IDisposable.Dispose()
    {
    }
}
