using Engine.Animation;
using Engine.Audio;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Engine.Storage;
using Engine.Time;

namespace Engine.Hosting;

/// <summary>Everything that one running game has of the engine.</summary>
public sealed class World
{
    // Tests run side by side, each with a world on its own thread. Other threads of a game see the newest one.
    [ThreadStatic]
    private static World? _ofThread;
    private static World? _newest;

    private readonly DrawList _picture = new();
    private bool _isPictureStale = true;
    private Settings? _settings;

    private World(WorldOptions options)
    {
        Clock = options.Clock ?? new SystemClock();
#pragma warning disable RS0030 // the one place where real chance comes in
        Random = options.Seed is { } seed ? new Random(seed) : new Random();
#pragma warning restore RS0030
        Screen = new Screen(options.Width, options.Height);
        Main = new MainThread(Report);
        IsForDebugging = options.IsForDebugging;
        DataFolder = options.DataFolder ?? Path.Combine(Path.GetTempPath(), AppDomain.CurrentDomain.FriendlyName);
    }

    /// <summary>Everything that nobody caught ends here; the game writes it to its log.</summary>
    public event Action<Exception>? ErrorReported;

    /// <summary>Trouble that the game survives and a player can understand, such as a folder that can't be written.</summary>
    public event Action<string>? WarningReported;

    public static World Current => _ofThread ?? _newest ?? Begin();

    public SceneManager Scenes { get; } = new();

    public FrameTime Time { get; } = new();

    /// <summary>The only calendar time.</summary>
    public IClock Clock { get; set; }

    /// <summary>The only chance; a seeded one makes a run repeatable.</summary>
    public Random Random { get; set; }

    public TweenRunner Tweens { get; } = new();

    public Attention Attention { get; } = new();

    public Pointer Pointer { get; } = new();

    public Keys Keys { get; } = new();

    public Screen Screen { get; }

    /// <summary>Gets pictures ready before they are seen.</summary>
    public Backstage Backstage { get; } = new();

    /// <summary>Brings work from other threads into the frame.</summary>
    public MainThread Main { get; }

    public AudioService Audio => field ??= new AudioService(SoundLibrary.Shipped, () => Time.Now);

    public Files Files => field ??= new Files(DataFolder, Warn);

    public Settings Settings => _settings ??= new Settings(Files.Settings, Warn, Backstage);

    public Device Device => field ??= new Device(Files);

    /// <summary>Somebody tries the game out and may change what a player can't.</summary>
    public bool IsForDebugging { get; }

    /// <summary>The camera that is shown, if any.</summary>
    public Camera? Camera => Cameras.Count > 0 ? Cameras[^1] : null;

    /// <summary>What the last frame shows. It is put together when somebody looks: a game that nobody watches runs faster.</summary>
    public DrawList Picture
    {
        get
        {
            if (_isPictureStale)
                _picture.Collect(this);
            _isPictureStale = false;
            return _picture;
        }
    }

    internal string DataFolder { get; }

    internal List<Camera> Cameras { get; } = [];

    internal bool IsQuitRequested { get; private set; }

    /// <summary>Puts a new, empty world in the place of the old one.</summary>
    public static World Begin(WorldOptions? options = null)
    {
        var world = new World(options ?? new WorldOptions());
        _newest = world;
        world.MakeCurrent();
        return world;
    }

    /// <summary>Ends the game after this step.</summary>
    public void RequestQuit() => IsQuitRequested = true;

    public void Report(Exception error)
    {
        if (ErrorReported is null)
            Console.Error.WriteLine(error);
        else
            ErrorReported(error);
    }

    public void Warn(string message)
    {
        if (WarningReported is null)
            Console.Error.WriteLine(message);
        else
            WarningReported(message);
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
        Pointer.Advance();
        Keys.Advance();
        Scenes.Hooks.RunStarts();
        Scenes.Hooks.RunFrame(Time.Delta);
        Tweens.Update(Time.Delta);
        Scenes.Hooks.RunStarts(); // what came alive in this frame is ready before it is seen
        Scenes.Hooks.RunLateFrame(Time.Delta);
        _settings?.EndFrame();
    }

    internal void Draw()
    {
        MakeCurrent();
        _isPictureStale = true;
    }

    /// <summary>The game may never come back from here.</summary>
    internal void SaveSettings() => _settings?.Flush(survivesPowerLoss: true);
}
