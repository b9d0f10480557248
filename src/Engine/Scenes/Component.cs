namespace Engine.Scenes;

/// <summary>
/// A piece of behaviour or looks on an object. Hooks run in one order: created, enabled, started, then every frame the frame and
/// late-frame hooks, disabled, destroyed. Only objects that stand active in a scene live; an inactive one is created when it is
/// first activated, inside that call.
/// </summary>
public abstract class Component
{
    private bool _isEnabled = true;

    internal bool IsCreated { get; set; }

    internal bool IsRunning { get; set; }

    internal bool IsStarted { get; set; }

    /// <summary>Set once, when the component is put on its object.</summary>
    public GameObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    public bool IsDestroyed { get; internal set; }

    /// <summary>Enabled, created, and on an object that is active in a scene.</summary>
    public bool IsActiveAndEnabled => IsRunning;

    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            if (_isEnabled == value)
                return;
            _isEnabled = value;
            Object?.Scene?.Touch();
            if (Object is null || !Object.IsActiveInScene)
                return;
            if (value)
                Life.Enable(this);
            else
                Life.Disable(this);
        }
    }

    protected internal virtual void OnCreated()
    {
    }

    protected internal virtual void OnEnabled()
    {
    }

    protected internal virtual void OnStarted()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    protected internal virtual void OnDestroyed()
    {
    }
}

/// <summary>Called every frame while the component lives, before tweens move.</summary>
public interface IFrameHook
{
    void OnFrame(float seconds);
}

/// <summary>
/// The same for what only looks alive, without end. It comes in every other frame, with the time of two, and rests behind whatever has the
/// player's attention.
/// </summary>
public interface ILifeHook : IFrameHook;

/// <summary>Called every frame after tweens and delays, right before the frame is drawn.</summary>
public interface ILateFrameHook
{
    void OnLateFrame(float seconds);
}

/// <summary>Called when the game is sent to the background or comes back (minimised, suspended).</summary>
public interface IPauseHook
{
    void OnPause(bool isPaused);
}

/// <summary>Called when the window gets or loses the keyboard focus.</summary>
public interface IFocusHook
{
    void OnFocus(bool hasFocus);
}

/// <summary>Called once, when the game ends.</summary>
public interface IQuitHook
{
    void OnQuit();
}

/// <summary>Such a component is created before all others of its scene, so that they find their services ready.</summary>
public interface ISceneInstaller;
