using Engine.Hosting;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Desktop.Rendering;

/// <summary>Draws paintings, a piece at a time, so that no frame has to wait for a whole one.</summary>
/// <param name="getCanvas">
/// Where the scene is drawn, too. A target of its own would take longer to make than to paint on, at least without a graphics card.
/// </param>
internal sealed class Painter(GraphicsDevice device, Func<RenderTarget2D> getCanvas, Frame frame, CommandPlayer player, Effects effects, TextureStore textures)
{
    private const int RowsAhead = 4;

    private Painting? _wanted;
    private Painting? _current;
    private DrawList _part = new();
    private RenderTarget2D? _target;
    private RenderTarget2D? _canvas;
    private int _version;
    private int _left, _top, _height;

    public bool HasPainted(Painting painting)
    {
        if (textures.Touch(painting))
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
            _ = PaintPiece(painting, painting.IsMissed ? 1 : RowsAhead);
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
    /// <param name="rows">Into so many a full canvas is divided. More of them take longer together, and each less.</param>
    private bool PaintPiece(Painting painting, int rows = 1)
    {
        if (painting != _current || painting.Version != _version)
            Begin(painting);
        var piece = getCanvas();
        if (_left == 0)
            _height = (piece.Height + rows - 1) / rows;
        int columns = (painting.Width + piece.Width - 1) / piece.Width, width = (painting.Width + columns - 1) / columns;
        painting.Collect(_part, _left, _top, width, _height);
        player.Begin(_part, effects, textures);
        frame.Enter(piece);
        device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, Color.Transparent, 1, 0);
        device.Viewport = new Viewport(0, 0, width, _height);
        player.Play(0, _part.Commands.Length, _part.View.Leaning);
        var finish = painting.Finish.Shader is { } shader ? effects[shader] : effects.Picture;
        finish.Set(painting.Finish.Numbers);
        device.SetRenderTarget(_target);
        device.Viewport = new Viewport(_left, _top, piece.Width, piece.Height);
        player.Fill(finish, piece);
        _left += width;
        if (_left >= painting.Width)
            (_left, _top) = (0, _top + _height);
        if (_top < painting.Height)
            return false;
        textures.Keep(painting, _version, _target!);
        (_current, _target, _part) = (null, null, new DrawList()); // the old one would keep the meshes of many grounds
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
