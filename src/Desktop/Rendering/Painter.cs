using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>Draws paintings, a strip at a time, so that smooth edges need little memory and no frame has to wait for a whole one.</summary>
internal sealed class Painter(GraphicsDevice device, int samples, CommandPlayer player, Effects effects, TextureStore textures)
{
    private const int StripHeight = 256;

    private Painting? _wanted;
    private Painting? _current;
    private RenderTarget2D? _target;
    private RenderTarget2D? _strip;
    private int _version;
    private int _top;

    public bool HasPainted(Painting painting)
    {
        if (textures.VersionOf(painting) is not null)
            return true;
        Want(painting);
        return false;
    }

    /// <summary>Paints what is new before the frame that shows it. What has only changed may stay as it was for some frames.</summary>
    public void Refresh(DrawList list)
    {
        foreach (ref readonly var command in list.Commands)
            if (command.Texture is Painting painting && textures.VersionOf(painting) is var version && version != painting.Version)
                if (version is not null && World.Current.Backstage.HasHelpers)
                    Want(painting);
                else
                    while (!PaintStrip(painting))
                        ;
    }

    /// <summary>One strip of what somebody waits for, if anybody does.</summary>
    public bool GoOn()
    {
        if (_wanted is not { } painting)
            return false;
        _wanted = null;
        _ = PaintStrip(painting);
        return true;
    }

    /// <summary>All that somebody waits for, while no frame is shown.</summary>
    public void Hurry()
    {
        if (_wanted is not { } painting)
            return;
        _wanted = null;
        while (!PaintStrip(painting))
            ;
    }

    /// <summary>One that has begun comes first.</summary>
    private void Want(Painting painting) => _wanted = painting == _current ? painting : _wanted ?? painting;

    /// <summary>True after the last one.</summary>
    private bool PaintStrip(Painting painting)
    {
        if (painting != _current || painting.Version != _version)
            Begin(painting);
        player.Begin(painting.Picture, effects, textures);
        var finish = painting.Finish.Shader is { } shader ? effects[shader] : effects.Picture;
        finish.Set(painting.Finish.Numbers);
        float parts = (float)painting.Height / StripHeight;
        device.SetRenderTarget(_strip);
        device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, Color.Transparent, 1, 0);
        var part = Matrix4x4.Identity with { M22 = parts, M42 = 1 - parts + 2f * _top / StripHeight };
        player.Play(0, painting.Picture.Commands.Length, painting.Picture.View.Leaning * part);
        device.SetRenderTarget(_target);
        device.Viewport = new Viewport(0, _top, painting.Width, StripHeight);
        player.Fill(finish, _strip!);
        _top += StripHeight;
        if (_top < painting.Height)
            return false;
        textures.Keep(painting, _version, _target!);
        _target = null;
        Forget();
        return true;
    }

    private void Begin(Painting painting)
    {
        Forget();
        (_current, _version, _top) = (painting, painting.Version, 0);
        _target = new RenderTarget2D(
            device, painting.Width, painting.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        _strip = new RenderTarget2D(
            device, painting.Width, StripHeight, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, samples, RenderTargetUsage.DiscardContents);
    }

    private void Forget()
    {
        _target?.Dispose();
        _strip?.Dispose();
        (_current, _target, _strip) = (null, null, null);
    }
}
