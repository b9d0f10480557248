using System.Numerics;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>Draws paintings, a strip at a time, so that smooth edges need little memory.</summary>
internal sealed class Painter(GraphicsDevice device, int samples)
{
    private const int StripHeight = 256;

    public RenderTarget2D Paint(Painting painting, RenderTarget2D? old, CommandPlayer player, Effects effects, TextureStore textures)
    {
        var target = old;
        if (target is null || target.Width != painting.Width || target.Height != painting.Height)
        {
            old?.Dispose();
            target = new RenderTarget2D(
                device, painting.Width, painting.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        }

        using var strip = new RenderTarget2D(
            device, painting.Width, StripHeight, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, samples, RenderTargetUsage.DiscardContents);
        player.Begin(painting.Picture, effects, textures);
        float parts = (float)painting.Height / StripHeight;
        for (int top = 0; top < painting.Height; top += StripHeight)
        {
            device.SetRenderTarget(strip);
            device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, Color.Transparent, 1, 0);
            var part = Matrix4x4.Identity with { M22 = parts, M42 = 1 - parts + 2f * top / StripHeight };
            player.Play(0, painting.Picture.Commands.Length, painting.Picture.View.Leaning * part);
            device.SetRenderTarget(target);
            device.Viewport = new Viewport(0, top, painting.Width, StripHeight);
            player.Fill(effects.Picture, strip);
        }

        return target;
    }
}
