/*
 * QueueCommand appends to a queue and starts Run unless it is already going. Run then awaits and
 * disposes one command after another until the queue is empty. The queue and the flag live
 * together in a per-game State.
 */
namespace Modules.Infrastructure;

/// <summary>Runs queued commands one at a time, each to its end; one that fails is reported and does not stop the next.</summary>
public static class CommandExecutor
{
    private sealed class State
    {
        public readonly Queue<ICommand> CommandQueue = [];
        public bool IsExecuting;
    }

    private static readonly PerGame<State> Current = new(() => new State());

    /// <summary>True until the last queued command has ended.</summary>
    public static bool IsExecuting => Current.Value.IsExecuting;

    public static void QueueCommand(ICommand command)
    {
        var state = Current.Value;
        state.CommandQueue.Enqueue(command);
        // A command queued from within a running one is merely appended, and the present loop
        // reaches it later. Otherwise Run starts at once and is not awaited; it reports failures
        // itself.
        if (!state.IsExecuting)
            _ = Run(state);
    }

    private static async Task Run(State state)
    {
        state.IsExecuting = true;
        while (state.CommandQueue.TryDequeue(out var command))
        {
            try
            {
                await command.ExecuteAsync();
            }
            catch (Exception exception)
            {
                Report(command, exception);
            }

            // A separate try, so that a command is disposed even after it failed, and a failing
            // Dispose doesn't end the loop.
            try
            {
                command.Dispose();
            }
            catch (Exception exception)
            {
                Report(command, exception);
            }
        }

        state.IsExecuting = false;
    }

    private static void Report(ICommand command, Exception exception) =>
        FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(
            $"Error executing command: type : Command Type : {command.GetType().FullName} {exception.Message} ",
            exception.StackTrace ?? ""));
}
