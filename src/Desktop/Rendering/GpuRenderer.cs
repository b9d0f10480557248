using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>
/// Plays draw lists. The scene goes into a multisampled target first and from there, in its evening light, into the window; the
/// interface goes straight there.
/// </summary>
internal sealed class GpuRenderer
{
    private const int Samples = 4;

    private readonly GraphicsDevice _device;
    private readonly Effects _effects;
    private readonly TextureStore _textures;
    private readonly CommandPlayer _player;
    private readonly Func<Painting, RenderTarget2D?, RenderTarget2D> _paint;
    private RenderTarget2D? _scene;

    public GpuRenderer(GraphicsDevice device, PreparedPixels prepared)
    {
        _device = device;
        _effects = new Effects(device);
        _textures = new TextureStore(device, prepared);
        _player = new CommandPlayer(device);
        var painter = new Painter(device, Samples);
        _paint = (painting, old) => painter.Paint(painting, old, _player, _effects, _textures);
    }

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Calls => _player.Calls;

    public void Draw(DrawList list)
    {
        _textures.Refresh(list, _paint);
        _player.Begin(list, _effects, _textures);
        int flat = 0;
        while (flat < list.Commands.Length && !list.Commands[flat].IsFlat)
            flat++;
        if (flat > 0)
        {
            _device.SetRenderTarget(Scene());
            Clear();
            _player.Play(0, flat, list.View.Leaning);
        }

        _device.SetRenderTarget(null);
        Clear();
        if (flat > 0)
            _player.Fill(_effects.Finish, _scene!);
        _player.Play(flat, list.Commands.Length, list.View.Flat);
        _textures.EndFrame();
    }

    private void Clear() => _device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, Color.Black, 1, 0);

    private RenderTarget2D Scene()
    {
        var screen = _device.PresentationParameters;
        if (_scene is { } known && known.Width == screen.BackBufferWidth && known.Height == screen.BackBufferHeight)
            return known;
        _scene?.Dispose();
        return _scene = new RenderTarget2D(
            _device, screen.BackBufferWidth, screen.BackBufferHeight, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, Samples,
            RenderTargetUsage.DiscardContents);
    }
}
