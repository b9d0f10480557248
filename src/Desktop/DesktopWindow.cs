using System.Diagnostics;
using Desktop.Audio;
using Desktop.Rendering;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Time;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop;

/// <summary>The window: it gives the game time, touches and keys, and shows its pictures.</summary>
public sealed class DesktopWindow : Microsoft.Xna.Framework.Game, IScreenReader
{
    /// <summary>Milliseconds in which no other step is due.</summary>
    private const int RestAfterStep = 8;

    private const int RestWhileHeld = 5;

    /// <summary>A picture that isn't finished by then is shown as it is.</summary>
    private static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(1);

    /// <summary>So long the window library keeps the thread only while somebody holds the window.</summary>
    private static readonly TimeSpan Held = TimeSpan.FromSeconds(0.03);

    /// <summary>Whoever waits less for the first screen sees it at once, and no loading view that only flashes.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.5);

    private readonly GraphicsDeviceManager _graphics;
    private GameHost _host;
    private readonly IFrameDriver? _driver;
    private readonly Stopwatch _clock = new();
    private readonly Stopwatch _hold = new();
    private readonly Stopwatch _sinceWork = new(); // stands at zero while something is being done
    private readonly SoundCard _sound;
    private readonly PreparedPixels _prepared = new();
    private readonly ShownPicture _shown = new();
    private GpuRenderer? _renderer;
    private HeadStart? _headStart;
    private bool _isInCharge;
    private long _steps;
    private int _hurriedSteps;
    private bool _hasDrawn;
    private bool _isListening;
    private int _updates;
    private bool _isHeld;
    private (int Width, int Height) _drawnSize;

    /// <param name="driver">Owns the time in the place of the real clock.</param>
    public DesktopWindow(GameHost host, string title, IFrameDriver? driver = null)
    {
        SystemMemory.KeepLargeApart();
        (_host, _driver, _sound) = (host, driver, new SoundCard(isHeard: driver is null));
        _graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = host.World.Screen.Width,
            PreferredBackBufferHeight = host.World.Screen.Height,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            SynchronizeWithVerticalRetrace = driver is null,
        };
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        Window.Title = title;
        Window.AllowUserResizing = true;
        if (driver is not null)
            return; // its time is not the ear's, and its fingers are the only ones
        host.World.Backstage.HasHelpers = true;
        host.World.Audio.Output = _sound;
        host.World.Device.TextCopied += WindowLibrary.Copy;
        host.World.Device.ClipboardReader = WindowLibrary.Paste;
        host.World.Device.PageOpened += WindowLibrary.OpenPage;
        host.World.Device.CursorChanged += (picture, x, y) => _renderer?.ShowCursor(picture, x, y);
    }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int DrawCalls => _renderer?.Calls ?? 0;

    /// <summary>What title bar and task bar show.</summary>
    public Sprite? Icon { get; init; }

    /// <summary>Asked twice a second: whether the player looks for this window.</summary>
    public Func<bool>? IsCalled { get; init; }

    /// <summary>Opens the window and plays until it is closed.</summary>
    public new void Run()
    {
        _prepared.Prepare(_host.World.Picture, DetailOfWindow);
        base.Run();
    }

    /// <summary>The same for a game that begins meanwhile.</summary>
    /// <param name="begin">Loads the first scene.</param>
    public void Run(Action<World> begin)
    {
        var detail = DetailOfWindow;
        _host.World.Backstage.LoadTexture = texture => texture is IPixels pixels ? _prepared.Prepare(pixels, detail) : Task.CompletedTask;
        _headStart = new HeadStart(_host, begin, end: () => _prepared.Prepare(_host.World.Picture, detail));
        try
        {
            base.Run();
        }
        finally
        {
            HeldWindow.End();
            _headStart.End(); // it may go on although no window could be opened
        }
    }

    /// <summary>Another game in the place of this one: a second window would not open in the same process.</summary>
    public void Show(GameHost host) => _host = host;

    public void Resize(int width, int height)
    {
        (_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight) = (width, height);
        _graphics.ApplyChanges();
    }

    /// <summary>Gives the window the size that suits its display.</summary>
    public void FitDisplay(bool isWide = false)
    {
        var display = WindowLibrary.Display;
        var (width, height) = WindowSize.On(display.Width, display.Height, display.Scale, isWide);
        _host.World.Screen.Resize(width, height);
        (_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight) = (width, height);
    }

    /// <summary>The last picture will do for the next one: there is time to work ahead.</summary>
    public new void SuppressDraw()
    {
        _renderer!.Skip();
        base.SuppressDraw();
    }

    public Snapshot Read()
    {
        var screen = GraphicsDevice.PresentationParameters;
        var pixels = new byte[screen.BackBufferWidth * screen.BackBufferHeight * 4];
        GraphicsDevice.GetBackBufferData(pixels);
        return new Snapshot(screen.BackBufferWidth, screen.BackBufferHeight, pixels);
    }

    /// <summary>The picture that was drawn last, drawn once more and as a whole.</summary>
    public Snapshot ReadAnew()
    {
        _renderer!.Forget();
        _renderer.Draw(_host.World.Picture, _shown);
        return Read();
    }

    protected override void LoadContent()
    {
        _renderer = new GpuRenderer(GraphicsDevice, _prepared);
        if (_driver is null)
            WindowLibrary.SetSmallest(Window.Handle, 270, 480);
        if (Icon is not null)
            WindowLibrary.SetIcon(Window.Handle, WindowIcon.Of(Icon));
        GraphicsDevice.Present(); // only now do some drivers learn that the window has its size; the first picture would be cut off
        _renderer.WarmUp();
        _headStart?.TakeOver(Patience, meanwhile: _renderer.LoadReady);
        _isInCharge = true;
        _host.World.Backstage.LoadTexture = _renderer.Prepare;
        _host.World.Backstage.HasPainted = _renderer.HasPainted;
        _host.World.Backstage.DrawUnseen = _renderer.DrawUnseen;
        _host.World.Backstage.GiveBackUnseen = _renderer.GiveBackUnseen;
        TellFocus(IsActive);
    }

    protected override void Update(GameTime gameTime)
    {
        _sinceWork.Reset();
        var screen = GraphicsDevice.PresentationParameters;
        _host.World.Screen.Resize(screen.BackBufferWidth, screen.BackBufferHeight);
        if (_isHeld)
        {
            _host.Draw();
            Hold();
        }
        else if (_driver is null)
        {
            AdvanceByClock();
        }
        else if (_driver.Advance(_host))
        {
            Hold();
        }
        else
        {
            Exit();
        }

        _sound.Update(_host.IsPaused);
        if (++_updates % 30 == 0 && IsCalled?.Invoke() == true)
            WindowLibrary.Raise(Window.Handle);
        if (_host.HasQuit)
            Exit();
        _sinceWork.Start();
    }

    protected override void Draw(GameTime gameTime)
    {
        _sinceWork.Reset();
        _shown.GiveWayTo(_host.World.Picture);
        _renderer!.Draw(_host.World.Picture, _shown);
        _hasDrawn = true;
        _drawnSize = Size;
        _driver?.Drawn(this);
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        _sinceWork.Start();
    }

    protected override void OnActivated(object sender, EventArgs args) => TellFocus(true);

    protected override void OnDeactivated(object sender, EventArgs args) => TellFocus(false);

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        _host.Quit();
        base.OnExiting(sender, args);
    }

    private void TellFocus(bool hasFocus)
    {
        // A driver works the game behind other windows too.
        if (_driver is null && _isInCharge)
            _host.SetFocus(hasFocus);
    }

    private Detail DetailOfWindow => Detail.Of(_host.World.Screen.Width, _host.World.Screen.Height);

    private (int Width, int Height) Size => (_host.World.Screen.Width, _host.World.Screen.Height);

    /// <summary>
    /// The game stands still, and the window keeps its last picture, while the next one lacks its ground. After a change of size there is no
    /// last picture.
    /// </summary>
    private bool Hold()
    {
        bool isUnfinished = _drawnSize == Size && _host.World.Picture.IsUnfinished;
        if (isUnfinished)
            _hold.Start();
        else
            _hold.Reset();
        _isHeld = isUnfinished && _hold.Elapsed < LongestHold;
        if (!_isHeld)
            return false;
        if (!_renderer!.PaintAwaited())
            Thread.Sleep(RestWhileHeld); // another core is at work, and looking whether it is done isn't free
        _clock.Restart();
        base.SuppressDraw();
        return true;
    }

    /// <summary>Music and picture go on, in the size that the window has by now. MonoGame hears of that later.</summary>
    private void GoOnWhileHeld()
    {
        if (_sinceWork.Elapsed < Held)
            return;
        var screen = GraphicsDevice.PresentationParameters;
        var before = (screen.BackBufferWidth, screen.BackBufferHeight);
        try
        {
            Show(WindowLibrary.SizeOf(Window.Handle));
            Tick();
        }
        catch (Exception error)
        {
            HeldWindow.End(); // it stands still from now on while it is held; what breaks the game itself will do so again
            _host.World.Report(error);
        }
        finally
        {
            Show(before);
        }

        void Show((int Width, int Height) size)
        {
            if (size == (screen.BackBufferWidth, screen.BackBufferHeight))
                return;
            (screen.BackBufferWidth, screen.BackBufferHeight) = size;
            GraphicsDevice.Viewport = new Viewport(0, 0, size.Width, size.Height);
        }
    }

    private void AdvanceByClock()
    {
        if (!_hasDrawn)
        {
            _host.Draw(); // the first step takes long, and the picture is ready without it
            return;
        }

        if (!_isListening)
        {
            new WindowInput(_host.World).Listen(Window); // clicks on a window that showed nothing yet were meant for nothing
            HeldWindow.Listen(GoOnWhileHeld);
        }

        _isListening = true;
        _host.SetPaused(WindowLibrary.IsMinimized(Window.Handle));
        double passed = _clock.Elapsed.TotalSeconds;
        _clock.Restart();
        if (_host.World.Backstage.IsHurrying && _hurriedSteps++ < HeadStart.MostSteps)
            passed = Math.Max(passed, FrameTime.Step);
        _host.Advance(passed);
        long steps = _host.World.Time.FrameCount;
        int rest = 1;
        if (steps != _steps)
        {
            (_steps, rest) = (steps, RestAfterStep);
            if (WindowLibrary.TakeNews())
                _shown.Forget(); // the window may have been covered, and whoever touches it wants to see that at once
            if (Hold() || !_shown.WillDoFor(_host.World.Picture))
                return;
            _renderer!.Skip();
        }

        // Nothing new to show, and no reason to heat the room.
        base.SuppressDraw();
        Thread.Sleep(rest);
    }
}
