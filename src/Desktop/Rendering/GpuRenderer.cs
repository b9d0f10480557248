using System.Numerics;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>
/// Plays draw lists. What moves in the scene goes into a multisampled target first and from there, over a kept picture of what stands
/// still and in the evening light, into the window; the interface goes straight there.
/// </summary>
internal sealed class GpuRenderer
{
    private const int Samples = 4;

    /// <summary>A scene's targets take 40 bytes a pixel. Where that is much, they are given back when nobody has needed them for a while.</summary>
    private const int LargeWindow = 1000 * 1000;

    private const double SecondsToKeepScene = 2;

    /// <summary>As the window has its rows: only so an edge in the middle of a pixel falls to the same side in a kept picture.</summary>
    private static readonly Matrix4x4 UpsideDown = Matrix4x4.CreateScale(1, -1, 1);

    private readonly GraphicsDevice _device;
    private readonly Effects _effects;
    private readonly TextureStore _textures;
    private readonly CommandPlayer _player;
    private readonly Painter _painter;
    private readonly Dictionary<string, Vector4> _light = [];
    private RenderTarget2D? _scene;
    private RenderTarget2D? _still;
    private int _stillVersion;
    private RenderTarget2D? _backdrop;
    private int _backdropVersion;
    private double _lastScene;
    private bool _hasWorked;
    private DrawList? _unseen;

    public GpuRenderer(GraphicsDevice device, PreparedPixels prepared)
    {
        _device = device;
        _effects = new Effects(device);
        _textures = new TextureStore(device, prepared);
        _player = new CommandPlayer(device);
        _painter = new Painter(device, Scene, _player, _effects, _textures);
    }

    /// <summary>Makes a texture ready ahead of its first use.</summary>
    public Task Prepare(ITexture texture) => _textures.Prepare(texture);

    /// <summary>Whether a painting can be shown. If not, it will be after some frames in which this is asked.</summary>
    public bool HasPainted(Painting painting) => _painter.HasPainted(painting);

    /// <summary>Puts the picture in the place of the mouse's arrow.</summary>
    public void ShowCursor(EncodedPicture picture, int x, int y)
    {
        using var texture = _textures.Unpack(picture);
        Mouse.SetCursor(MouseCursor.FromTexture2D(texture, x, y));
    }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Calls => _player.Calls;

    /// <summary>Draws it some time before the next picture, which covers it: so everything is there when it is drawn for somebody.</summary>
    public void DrawUnseen(DrawList list) => _unseen = list;

    public void Draw(DrawList list, ShownPicture shown)
    {
        var screen = _device.PresentationParameters;
        _textures.Detail = Detail.Of(screen.BackBufferWidth, screen.BackBufferHeight);
        if (!_hasWorked)
            WorkAhead();
        _hasWorked = false;
        _textures.Touch(list);
        _painter.Refresh(list);
        _player.Begin(list, _effects, _textures);
        int flat = CountScene(list);
        if (shown.Backdrop == 0)
        {
            DrawAnew(list, flat);
        }
        else
        {
            if (shown.BackdropVersion != _backdropVersion)
                PaintBackdrop(list, shown, flat);
            Target(null, Color.Black);
            _player.Fill(_effects.Picture, _backdrop!, view: UpsideDown);
            _player.PlayMasks(flat, shown.Backdrop, list.View.Flat);
            _player.Play(shown.Backdrop, list.Commands.Length, list.View.Flat);
        }

        _textures.EndFrame();
    }

    /// <summary>In the place of a picture that would look like the last one. Textures don't age meanwhile: they are still seen.</summary>
    public void Skip()
    {
        WorkAhead();
        _device.SetRenderTarget(null);
        _hasWorked = true;
    }

    /// <summary>The next picture can't be shown before its ground is painted. False: there is nothing to paint yet.</summary>
    public bool PaintAwaited()
    {
        bool hasPainted = _painter.Hurry();
        _device.SetRenderTarget(null);
        return hasPainted;
    }

    /// <summary>One thing a frame, so that no frame is long; best in one that shows nothing new.</summary>
    private void WorkAhead()
    {
        if (_scene is { } scene && World.Current.Time.Now - _lastScene > SecondsToKeepScene && scene.Width * scene.Height > LargeWindow)
            ForgetScene();
        if (_unseen is { } unseen)
        {
            _player.Begin(unseen, _effects, _textures);
            DrawAnew(unseen, CountScene(unseen));
            _unseen = null;
        }
        else if (!_painter.GoOn())
        {
            _textures.LoadReady();
        }
    }

    /// <summary>The scene's calls come first.</summary>
    private static int CountScene(DrawList list)
    {
        int flat = 0;
        while (flat < list.Commands.Length && !list.Commands[flat].IsFlat)
            flat++;
        return flat;
    }

    private void DrawAnew(DrawList list, int flat)
    {
        if (flat > 0)
            DrawScene(list, flat);
        Target(null, Color.Black);
        if (flat > 0)
            Finish(list.View.Sun);
        _player.Play(flat, list.Commands.Length, list.View.Flat);
    }

    private void DrawScene(DrawList list, int flat)
    {
        var scene = Scene();
        bool keepsStill = list.StillVersion != 0;
        if (keepsStill && list.StillVersion != _stillVersion)
            PaintStill(list, flat);
        Target(scene, keepsStill ? Color.Transparent : Color.Black);
        _player.PlayHiders(list.View.Leaning);
        _player.Play(0, flat, list.View.Leaning);
    }

    private void Finish(in Sunlight sun, Matrix4x4? view = null)
    {
        (_light["SunTint"], _light["SunGlow"]) = (new Vector4(sun.Tint, 1), new Vector4(sun.Glow, 1));
        _effects.Finish.Set(_light);
        _player.Fill(_effects.Finish, _scene!, _still, view);
    }

    private void PaintBackdrop(DrawList list, ShownPicture shown, int flat)
    {
        var screen = _device.PresentationParameters;
        var stencil = HasMasks(list.Commands[flat..shown.Backdrop]) ? DepthFormat.Depth24Stencil8 : DepthFormat.None;
        if (_backdrop?.Width != screen.BackBufferWidth || _backdrop.Height != screen.BackBufferHeight || _backdrop.DepthStencilFormat != stencil)
        {
            _backdrop?.Dispose();
            _backdrop = new RenderTarget2D(_device, screen.BackBufferWidth, screen.BackBufferHeight, false, SurfaceFormat.Color, stencil);
        }

        if (flat > 0)
            DrawScene(list, flat);
        Target(_backdrop, Color.Black);
        if (flat > 0)
            Finish(list.View.Sun, UpsideDown);
        _player.Play(flat, shown.Backdrop, list.View.Flat * UpsideDown);
        _backdropVersion = shown.BackdropVersion;
    }

    private static bool HasMasks(ReadOnlySpan<DrawCommand> commands)
    {
        foreach (ref readonly var command in commands)
            if (command.MaskUse != MaskUse.None)
                return true;
        return false;
    }

    private void PaintStill(DrawList list, int flat)
    {
        Target(_scene, Color.Black);
        _player.Play(0, flat, list.View.Leaning, areStill: true);
        _device.SetRenderTarget(_still);
        _player.Fill(_effects.Picture, _scene!);
        _stillVersion = list.StillVersion;
    }

    private void Target(RenderTarget2D? target, Color color)
    {
        _device.SetRenderTarget(target);
        _device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, color, 1, 0);
    }

    private RenderTarget2D Scene()
    {
        _lastScene = World.Current.Time.Now;
        var screen = _device.PresentationParameters;
        if (_scene is { } known && known.Width == screen.BackBufferWidth && known.Height == screen.BackBufferHeight)
            return known;
        ForgetScene();
        _still = new RenderTarget2D(_device, screen.BackBufferWidth, screen.BackBufferHeight);
        return _scene = new RenderTarget2D(
            _device, screen.BackBufferWidth, screen.BackBufferHeight, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, Samples,
            RenderTargetUsage.DiscardContents);
    }

    private void ForgetScene()
    {
        _scene?.Dispose();
        _still?.Dispose();
        (_scene, _still, _stillVersion, _textures.HasGivenBack) = (null, null, 0, true);
    }
}
