using System.Numerics;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>Plays draw lists. The scene goes into a multisampled target first and from there, in its evening light, into the window; the interface goes straight there.</summary>
internal sealed class GpuRenderer(GraphicsDevice device, int samples = 4)
{
    private readonly Effects _effects = new(device);
    private readonly TextureStore _textures = new(device);
    private readonly CommandPlayer _player = new(device);
    private RenderTarget2D? _scene;

    /// <summary>Calls to the graphics card in the last frame.</summary>
    public int Calls => _player.Calls;

    public void Draw(DrawList list)
    {
        var screen = device.PresentationParameters;
        _player.Begin(list, _effects, _textures);
        int flat = 0;
        while (flat < list.Commands.Length && !list.Commands[flat].IsFlat)
            flat++;
        if (flat > 0)
        {
            FitScene(screen.BackBufferWidth, screen.BackBufferHeight);
            device.SetRenderTarget(_scene);
            Clear();
            _player.Play(0, flat, list.View.Leaning);
            device.SetRenderTarget(null);
        }

        Clear();
        if (flat > 0)
            _player.Fill(_effects.Finish, _scene!);
        _player.Play(flat, list.Commands.Length, list.View.Flat);
        _textures.EndFrame();
    }

    private void Clear() => device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, Color.Black, 1, 0);

    private void FitScene(int width, int height)
    {
        if (_scene is { } known && known.Width == width && known.Height == height)
            return;
        _scene?.Dispose();
        _scene = new RenderTarget2D(
            device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, samples, RenderTargetUsage.DiscardContents);
    }
}
