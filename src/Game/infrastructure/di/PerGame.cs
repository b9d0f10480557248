using System.Runtime.CompilerServices;
using Engine.Hosting;

namespace Modules.Infrastructure;

/// <summary>
/// The only way to keep changing state in a static: each game of the process (tests run many side by side) has a value of its own, made
/// on first use and forgotten with it.
/// </summary>
public sealed class PerGame<T>(Func<T> create) where T : class
{
    private readonly ConditionalWeakTable<World, T> _values = [];
    private readonly ConditionalWeakTable<World, T>.CreateValueCallback _create = _ => create();

    public T Value => _values.GetValue(World.Current, _create);
}
