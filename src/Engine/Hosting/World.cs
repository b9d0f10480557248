using Engine.Scenes;
using Engine.Time;

namespace Engine.Hosting;

/// <summary>Everything that one running game has of the engine. There is one at a time; a test makes a fresh one.</summary>
public sealed partial class World
{
    private static World? _current;

    public static World Current => _current ??= new World();

    public SceneManager Scenes { get; } = new();

    public FrameTime Time { get; } = new();

    public IClock Clock { get; set; } = new SystemClock();

    /// <summary>Everything that nobody caught ends here; the game writes it to its log.</summary>
    public event Action<Exception>? ErrorReported;

    public event Action<GameObject>? Destroyed;

    /// <summary>Puts a new, empty world in the place of the old one.</summary>
    public static World Begin() => _current = new World();

    public void Report(Exception error)
    {
        if (ErrorReported is null)
            Console.Error.WriteLine(error);
        else
            ErrorReported(error);
    }

    internal void ObjectDestroyed(GameObject node) => Destroyed?.Invoke(node);
}
