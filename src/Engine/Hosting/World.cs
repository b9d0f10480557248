using Engine.Scenes;
using Engine.Time;

namespace Engine.Hosting;

/// <summary>
/// Everything that one running game has of the engine. Each concern adds its part in a file of its own; the partial methods below
/// are the places where drawing and motion join the frame.
/// </summary>
public sealed partial class World
{
    // Tests run side by side, each with a world on its own thread. Other threads of a game see the newest one.
    [ThreadStatic]
    private static World? _ofThread;
    private static World? _newest;

    private World(WorldOptions options)
    {
        Clock = options.Clock ?? new SystemClock();
#pragma warning disable RS0030 // the one place where real chance comes in
        Random = options.Seed is { } seed ? new Random(seed) : new Random();
#pragma warning restore RS0030
        Screen = new Screen(options.Width, options.Height);
        Main = new MainThread(Report);
        DataFolder = options.DataFolder ?? Path.Combine(Path.GetTempPath(), AppDomain.CurrentDomain.FriendlyName);
    }

    public static World Current => _ofThread ?? _newest ?? Begin();

    public SceneManager Scenes { get; } = new();

    public FrameTime Time { get; } = new();

    /// <summary>The only calendar time.</summary>
    public IClock Clock { get; set; }

    /// <summary>The only chance; a seeded one makes a run repeatable.</summary>
    public Random Random { get; set; }

    public Screen Screen { get; }

    /// <summary>Brings work from other threads into the frame.</summary>
    public MainThread Main { get; }

    /// <summary>Puts a new, empty world in the place of the old one.</summary>
    public static World Begin(WorldOptions? options = null)
    {
        var world = new World(options ?? new WorldOptions());
        _newest = world;
        world.MakeCurrent();
        return world;
    }

    internal void MakeCurrent() => _ofThread = this;

    internal void End()
    {
        if (_ofThread == this)
            _ofThread = null;
        Interlocked.CompareExchange(ref _newest, null, this);
    }

    /// <summary>One step of game time, in the one order that everything relies on.</summary>
    internal void Step()
    {
        MakeCurrent();
        Time.Advance(FrameTime.Step);
        Main.RunPending();
        ReadInput();
        Scenes.Hooks.RunStarts();
        Scenes.Hooks.RunFrame(Time.Delta);
        MoveTweens(Time.Delta);
        Scenes.Hooks.RunStarts(); // what came alive in this frame is ready before it is seen
        Scenes.Hooks.RunLateFrame(Time.Delta);
    }

    internal void Draw()
    {
        MakeCurrent();
        CollectDrawList();
    }

    partial void MoveTweens(float seconds);

    partial void CollectDrawList();
}
