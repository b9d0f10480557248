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
    private readonly Frame _frame;
    private readonly Dictionary<string, Vector4> _light = [];
    private RenderTarget2D? _scene;
    private RenderTarget2D? _still;
    private int _stillVersion;
    private RenderTarget2D? _kept;
    private int _backdropVersion;
    private int? _keptNumber;
    private int _repainted;
    private double _lastScene;
    private bool _hasWorked;
    private DrawList? _unseen;

    public GpuRenderer(GraphicsDevice device, PreparedPixels prepared)
    {
        _device = device;
        _effects = new Effects(device);
        _textures = new TextureStore(device, prepared);
        _frame = new Frame(device);
        _player = new CommandPlayer(device);
        _painter = new Painter(device, Canvas, _frame, _player, _effects, _textures);
    }

    /// <summary>Makes a texture ready ahead of its first use.</summary>
    public Task Prepare(ITexture texture) => _textures.Prepare(texture);

    /// <summary>Shaders are compiled when they are first used: those of every screen here, where nobody waits for a picture.</summary>
    public void WarmUp()
    {
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[_effects.Picture, _effects.Letters])
            _player.Fill(program, _textures[PlainTextures.White], blending: BlendState.AlphaBlend);
        _player.Fill(_effects.Copy, _textures[PlainTextures.White]);
    }

    /// <summary>Takes in what other cores have unpacked, while there is nothing to draw yet.</summary>
    public void LoadReady()
    {
        SetDetail();
        _textures.LoadReady();
    }

    /// <summary>Whether a painting can be shown. If not, it will be after some frames in which this is asked.</summary>
    public bool HasPainted(Painting painting) => _painter.HasPainted(painting);

    /// <summary>Another screen has begun: what it doesn't show goes within some seconds.</summary>
    public void GiveBackUnseen() => _textures.GiveBackUnseen();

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
        SetDetail();
        if (!_hasWorked)
            WorkAhead();
        _hasWorked = false;
        _textures.Touch(list);
        _painter.Refresh(list);
        _player.Begin(list, _effects, _textures);
        if (_repainted != _textures.Repainted)
            Forget();
        _repainted = _textures.Repainted;
        int flat = CountScene(list);
        if (shown.Backdrop == 0 && shown.Changes.AreMany)
        {
            DrawAnew(list, flat);
        }
        else
        {
            if (shown.Backdrop == 0)
                KeepAll(list, flat, shown);
            else if (shown.BackdropVersion != _backdropVersion)
                KeepBackdrop(list, flat, shown);
            _device.SetRenderTarget(null);
            KeepTo(Area.Endless, Color.Black);
            _player.Fill(_effects.Copy, _kept!, view: UpsideDown);
            if (shown.Backdrop > 0)
            {
                _player.PlayMasks(flat, shown.Backdrop, list.View.Flat);
                _player.Play(shown.Backdrop, list.Commands.Length, list.View.Flat);
            }
        }

        _textures.EndFrame();
    }

    /// <summary>Draws the next picture without anything of the last ones.</summary>
    public void Forget() => (_stillVersion, _backdropVersion, _keptNumber) = (0, 0, null);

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

    private void SetDetail()
    {
        var screen = _device.PresentationParameters;
        _textures.Detail = Detail.Of(screen.BackBufferWidth, screen.BackBufferHeight);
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
        DrawAreas(list, flat, list.Commands.Length, null, [Area.Endless], [Area.Endless]);
        _keptNumber = null;
    }

    private void KeepBackdrop(DrawList list, int flat, ShownPicture shown)
    {
        _ = HasKept(list.Commands[flat..shown.Backdrop]);
        DrawAreas(list, flat, shown.Backdrop, _kept, [Area.Endless], [Area.Endless]);
        (_backdropVersion, _keptNumber) = (shown.BackdropVersion, null);
    }

    /// <summary>Of a picture that is there already, only what has changed is drawn.</summary>
    private void KeepAll(DrawList list, int flat, ShownPicture shown)
    {
        if (HasKept(list.Commands[flat..]) && _keptNumber == shown.Number - 1)
            DrawAreas(list, flat, list.Commands.Length, _kept, shown.Changes.InScene, shown.Changes.Areas);
        else
            DrawAreas(list, flat, list.Commands.Length, _kept, [Area.Endless], [Area.Endless]);
        (_backdropVersion, _keptNumber) = (0, shown.Number);
    }

    /// <summary>The first calls of a list; the scene's own are so many.</summary>
    /// <param name="target">The kept picture, or null for the window.</param>
    /// <param name="inScene">Where the scene has to be drawn; elsewhere it is still there.</param>
    private void DrawAreas(DrawList list, int flat, int end, RenderTarget2D? target, ReadOnlySpan<Area> inScene, ReadOnlySpan<Area> areas)
    {
        if (flat > 0)
            DrawScene(list, flat, inScene, target);
        var view = target is null ? Matrix4x4.Identity : UpsideDown;
        _device.SetRenderTarget(target);
        foreach (ref readonly var area in areas)
        {
            KeepTo(area, Color.Black, isUpsideDown: target is not null);
            if (flat > 0)
                Finish(list.View.Sun, view);
            _player.Play(flat, end, list.View.Flat * view);
        }

        KeepTo(Area.Endless);
    }

    private void DrawScene(DrawList list, int flat, ReadOnlySpan<Area> areas, RenderTarget2D? next)
    {
        var scene = Scene();
        if (list.StillVersion != 0 && list.StillVersion != _stillVersion)
        {
            _frame.Enter(scene);
            foreach (ref readonly var area in areas)
            {
                KeepTo(area, Color.Black);
                _player.Play(0, flat, list.View.Leaning, areStill: true);
            }

            _frame.Leave(scene, _still, areas);
            foreach (ref readonly var area in areas)
            {
                KeepTo(area);
                _player.Fill(_effects.Copy, scene);
            }

            _stillVersion = list.StillVersion;
        }

        if (areas.Length == 0)
            return;
        _frame.Enter(scene);
        foreach (ref readonly var area in areas)
        {
            KeepTo(area, list.StillVersion == 0 ? Color.Black : Color.Transparent);
            _player.PlayHiders(list.View.Leaning);
            _player.Play(0, flat, list.View.Leaning);
        }

        _frame.Leave(scene, next, areas);
    }

    /// <param name="color">What it is wiped with.</param>
    private void KeepTo(in Area area, Color? color = null, bool isUpsideDown = false)
    {
        _player.Part = _frame.Keep(area, isUpsideDown);
        if (color is { } wiped)
            _frame.Clear(wiped);
    }

    private void Finish(in Sunlight sun, Matrix4x4 view)
    {
        (_light["SunTint"], _light["SunGlow"]) = (new Vector4(sun.Tint, 1), new Vector4(sun.Glow, 1));
        _effects.Finish.Set(_light);
        _player.Fill(_effects.Finish, _scene!, _still, view);
    }

    /// <summary>False if its target had to be made.</summary>
    private bool HasKept(ReadOnlySpan<DrawCommand> content)
    {
        var screen = _device.PresentationParameters;
        var stencil = HasMasks(content) ? DepthFormat.Depth24Stencil8 : DepthFormat.None;
        if (_kept?.Width == screen.BackBufferWidth && _kept.Height == screen.BackBufferHeight && _kept.DepthStencilFormat == stencil)
            return true;
        _kept?.Dispose();
        _kept = new RenderTarget2D(
            _device, screen.BackBufferWidth, screen.BackBufferHeight, false, SurfaceFormat.Color, stencil, 0, RenderTargetUsage.PreserveContents);
        return false;
    }

    private static bool HasMasks(ReadOnlySpan<DrawCommand> commands)
    {
        foreach (ref readonly var command in commands)
            if (command.MaskUse != MaskUse.None)
                return true;
        return false;
    }

    /// <summary>Whoever paints there wipes what is seen of the last picture.</summary>
    private RenderTarget2D Canvas()
    {
        _keptNumber = null;
        return Scene();
    }

    private RenderTarget2D Scene()
    {
        _lastScene = World.Current.Time.Now;
        var screen = _device.PresentationParameters;
        if (_scene is { } known && known.Width == screen.BackBufferWidth && known.Height == screen.BackBufferHeight)
            return known;
        ForgetScene();
        _still = new RenderTarget2D(
            _device, screen.BackBufferWidth, screen.BackBufferHeight, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        return _scene = new RenderTarget2D(
            _device, screen.BackBufferWidth, screen.BackBufferHeight, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, Samples,
            RenderTargetUsage.PreserveContents);
    }

    private void ForgetScene()
    {
        _scene?.Dispose();
        _still?.Dispose();
        (_scene, _still, _stillVersion, _keptNumber, _textures.HasGivenBack) = (null, null, 0, null, true);
    }
}
