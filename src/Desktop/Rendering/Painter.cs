using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>Draws paintings, a piece at a time, so that no frame has to wait for a whole one.</summary>
/// <param name="getCanvas">
/// Where the scene is drawn, too. A target of its own would take longer to make than to paint on, at least without a graphics card.
/// </param>
internal sealed class Painter(GraphicsDevice device, Func<RenderTarget2D> getCanvas, CommandPlayer player, Effects effects, TextureStore textures)
{
    private Painting? _wanted;
    private Painting? _current;
    private RenderTarget2D? _target;
    private RenderTarget2D? _canvas;
    private int _version;
    private int _left, _top;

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
                    while (!PaintPiece(painting))
                        ;
    }

    /// <summary>One piece of what somebody waits for, if anybody does.</summary>
    public bool GoOn()
    {
        if (_wanted is not { } painting)
            return false;
        _wanted = null;
        var canvas = getCanvas();
        if (canvas == _canvas)
            _ = PaintPiece(painting);
        _canvas = canvas; // making it was enough for a frame
        return true;
    }

    /// <summary>All that somebody waits for, while no frame is shown.</summary>
    public bool Hurry()
    {
        if (_wanted is not { } painting)
            return false;
        _wanted = null;
        while (!PaintPiece(painting))
            ;
        return true;
    }

    /// <summary>One that has begun comes first.</summary>
    private void Want(Painting painting) => _wanted = painting == _current ? painting : _wanted ?? painting;

    /// <summary>Row by row, each from left to right: what a piece leaves beyond its end is painted over by the next ones. True after the last one.</summary>
    private bool PaintPiece(Painting painting)
    {
        if (painting != _current || painting.Version != _version)
            Begin(painting);
        player.Begin(painting.Picture, effects, textures);
        var finish = painting.Finish.Shader is { } shader ? effects[shader] : effects.Picture;
        finish.Set(painting.Finish.Numbers);
        var piece = getCanvas();
        device.SetRenderTarget(piece);
        device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, Color.Transparent, 1, 0);
        var (wide, high) = ((float)painting.Width / piece.Width, (float)painting.Height / piece.Height);
        var part = Matrix4x4.Identity with
        {
            M11 = wide, M41 = wide - 1 - 2f * _left / piece.Width,
            M22 = high, M42 = 1 - high + 2f * _top / piece.Height,
        };
        player.Play(0, painting.Picture.Commands.Length, painting.Picture.View.Leaning * part);
        device.SetRenderTarget(_target);
        device.Viewport = new Viewport(_left, _top, piece.Width, piece.Height);
        player.Fill(finish, piece);
        _left += piece.Width;
        if (_left >= painting.Width)
            (_left, _top) = (0, _top + piece.Height);
        if (_top < painting.Height)
            return false;
        textures.Keep(painting, _version, _target!);
        (_current, _target) = (null, null);
        return true;
    }

    private void Begin(Painting painting)
    {
        _target?.Dispose();
        (_current, _version, _left, _top) = (painting, painting.Version, 0, 0);
        _target = new RenderTarget2D(
            device, painting.Width, painting.Height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
    }
}
