using Engine.Time;

namespace Engine.Hosting;

/// <summary>
/// Runs a world frame by frame, on one thread at a time. The window calls <see cref="Advance"/> with real time; the stage and the
/// tests call <see cref="Frame"/> and own the time.
/// </summary>
public class GameHost : IDisposable
{
    private const int MostStepsAtOnce = 5;

    private readonly SynchronizationContext? _before = SynchronizationContext.Current;
    private double _owed;

    public GameHost(WorldOptions? options = null)
    {
        World = World.Begin(options);
        SynchronizationContext.SetSynchronizationContext(World.Main);
    }

    public World World { get; }

    public bool IsPaused { get; private set; }

    public bool HasFocus { get; private set; } = true;

    public bool HasQuit { get; private set; }

    /// <summary>Loads the first scene, on the thread that is to run the next steps.</summary>
    public void Begin(Action<World> begin)
    {
        SynchronizationContext.SetSynchronizationContext(World.Main);
        World.MakeCurrent();
        begin(World);
    }

    /// <summary>One step of game time, with nothing to show for it yet.</summary>
    public virtual void Step()
    {
        if (HasQuit)
            return;
        SynchronizationContext.SetSynchronizationContext(World.Main);
        World.Step();
        if (World.IsQuitRequested)
            Quit();
    }

    /// <summary>Makes the draw list of where everything stands now.</summary>
    public void Draw() => World.Draw();

    /// <summary>One step of game time and its draw list.</summary>
    public void Frame()
    {
        Step();
        Draw();
    }

    /// <summary>
    /// Runs the steps that the real time since the last call asks for, and one draw list. Rounding keeps one step a picture on a
    /// screen of about 60 Hz; after a long hitch the rest of the lost time is dropped.
    /// </summary>
    public void Advance(double realSeconds)
    {
        if (IsPaused || HasQuit)
            return;
        _owed += realSeconds;
        int steps = (int)Math.Round(_owed / FrameTime.Step);
        _owed = steps > MostStepsAtOnce ? 0 : _owed - steps * FrameTime.Step;
        for (int i = Math.Min(steps, MostStepsAtOnce); i > 0 && !HasQuit; i--)
            Step();
        Draw();
    }

    /// <summary>Sent to the background or back: game time stands still meanwhile.</summary>
    public void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused || HasQuit)
            return;
        IsPaused = isPaused;
        _owed = 0;
        World.MakeCurrent();
        World.Scenes.Hooks.Pause.Run(isPaused, static (hook, paused) => hook.OnPause(paused));
        if (isPaused)
            World.SaveSettings();
    }

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus || HasQuit)
            return;
        HasFocus = hasFocus;
        World.MakeCurrent();
        if (!hasFocus)
        {
            World.Pointer.Cancel();
            World.Keys.ReleaseAll();
        }

        World.Scenes.Hooks.Focus.Run(hasFocus, static (hook, focus) => hook.OnFocus(focus));
    }

    /// <summary>Ends the game in order; nothing runs afterwards.</summary>
    public void Quit()
    {
        if (HasQuit)
            return;
        HasQuit = true;
        World.MakeCurrent();
        World.Scenes.Hooks.Quit.Run(0, static (hook, _) => hook.OnQuit());
        World.Scenes.UnloadAll();
        World.SaveSettings();
    }

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        Quit();
        World.End();
        if (SynchronizationContext.Current == World.Main)
            SynchronizationContext.SetSynchronizationContext(_before);
    }
}
