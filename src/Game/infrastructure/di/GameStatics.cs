using Engine.Hosting;

namespace Modules.Infrastructure;

/// <summary>
/// The game has a few holders that are the same for everybody in the process. A second game in the same process (every
/// headless test starts one) begins with a new world or with <see cref="Reset"/>; none of them remembers the first.
/// </summary>
public static class GameStatics
{
    internal static int Generation { get; private set; }

    public static void Reset() => Generation++;
}

/// <summary>
/// The only way to keep changing state in a static: the value is made on first use in each game and forgotten with it.
/// </summary>
public sealed class PerGame<T>(Func<T> create) where T : class
{
    private T? _value;
    private World? _world;
    private int _generation;

    public T Value
    {
        get
        {
            if (_value is null || _generation != GameStatics.Generation || _world != World.Current)
            {
                _generation = GameStatics.Generation;
                _world = World.Current;
                _value = create();
            }

            return _value;
        }
    }
}
