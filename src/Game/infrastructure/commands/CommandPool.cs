/*
 * Parks returned commands in per-game stacks keyed by their exact class, and hands out the one
 * returned last; GetCommand makes a new one when none is parked.
 */
namespace Modules.Infrastructure;

/// <summary>Supplies commands: a parked one of the class, else a new one.</summary>
public static class CommandPool
{
    private static readonly PerGame<Dictionary<Type, Stack<ICommand>>> CachedCommandsByType = new(() => []);

    public static T GetCommand<T>() where T : class, ICommand, new() =>
        CachedCommandsByType.Value.TryGetValue(typeof(T), out var parked) && parked.TryPop(out var command) ? (T)command : new T();

    public static void ReturnCommand(ICommand command)
    {
        // Disposed before it is parked, so a pooled class must be usable again after Dispose.
        command.Dispose();
        if (!CachedCommandsByType.Value.TryGetValue(command.GetType(), out var parked))
            CachedCommandsByType.Value.Add(command.GetType(), parked = []);
        parked.Push(command);
    }
}
