using Engine.Rendering;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Vector2 = System.Numerics.Vector2;

namespace Desktop.Rendering;

/// <summary>
/// Keeps all drawing within an area of its target. MonoGame's own scissor is lifted where the samples of a target are joined, and without
/// a graphics card that costs more than all that is drawn in the area; so this one is set behind its back.
/// </summary>
internal sealed unsafe class Frame(GraphicsDevice device)
{
    private const uint ScissorTest = 0x0C11;

    private readonly delegate* unmanaged<uint, void> _enable = (delegate* unmanaged<uint, void>)WindowLibrary.GraphicsFunction("glEnable");
    private readonly delegate* unmanaged<uint, void> _disable = (delegate* unmanaged<uint, void>)WindowLibrary.GraphicsFunction("glDisable");
    private readonly delegate* unmanaged<int, int, int, int, void> _cut =
        (delegate* unmanaged<int, int, int, int, void>)WindowLibrary.GraphicsFunction("glScissor");

    private readonly delegate* unmanaged<void> _finish = (delegate* unmanaged<void>)WindowLibrary.GraphicsFunction("glFinish");
    private readonly bool _isDrawnWithoutCard = WindowLibrary.IsDrawnWithoutCard;

    /// <summary>
    /// Goes on to a target with samples. Mesa's software keeps whatever a pass has drawn on until another pass takes its place in the queue,
    /// and in a large window that is 64 MB, long after it was disposed of. The first place is taken all the time: so wait until it is free.
    /// </summary>
    public void Enter(RenderTarget2D samples)
    {
        if (_isDrawnWithoutCard)
            _finish();
        device.SetRenderTarget(samples);
    }

    /// <summary>Until the target changes. Answers what is seen there: a little more, since pixels at the border count as a whole.</summary>
    public Area Keep(in Area area, bool isUpsideDown = false)
    {
        if (area == Area.Endless)
        {
            _disable(ScissorTest);
            return area;
        }

        var (pixels, height) = (PixelsOf(area), device.Viewport.Height);
        _enable(ScissorTest);
        device.ScissorRectangle = isUpsideDown ? pixels with { Y = height - pixels.Bottom } : pixels;
        var size = new Vector2(device.Viewport.Width, height) / 2;
        return new Area(
            new Vector2(pixels.Left - 1, height - pixels.Bottom - 1) / size - Vector2.One,
            new Vector2(pixels.Right + 1, height - pixels.Top + 1) / size - Vector2.One);
    }

    /// <summary>Wipes what <see cref="Keep"/> has named.</summary>
    public void Clear(Color color)
    {
        var whole = device.Viewport;
        device.Viewport = new Viewport(device.ScissorRectangle); // the only border that clearing knows
        device.Clear(ClearOptions.Target | ClearOptions.DepthBuffer | ClearOptions.Stencil, color, 1, 0);
        device.Viewport = whole;
    }

    /// <summary>Goes on from a target with samples to another one. Only in these areas the first one is new to whoever looks at it.</summary>
    public void Leave(RenderTarget2D samples, RenderTarget2D? next, ReadOnlySpan<Area> areas)
    {
        for (int i = 0; i < areas.Length; i++)
        {
            if (i > 0)
                device.SetRenderTarget(samples);
            if (areas[i] != Area.Endless && PixelsOf(areas[i]) is var pixels)
                _cut(pixels.X, pixels.Y, pixels.Width, pixels.Height);
            device.SetRenderTarget(next);
        }
    }

    /// <summary>All that it may reach, from the upper left.</summary>
    private Rectangle PixelsOf(in Area area)
    {
        var size = new Vector2(device.Viewport.Width, device.Viewport.Height);
        Vector2 min = (area.Min + Vector2.One) / 2 * size, max = (area.Max + Vector2.One) / 2 * size;
        int left = Math.Max(0, (int)min.X - 1), right = Math.Min((int)size.X, (int)max.X + 2);
        int low = Math.Max(0, (int)min.Y - 1), high = Math.Min((int)size.Y, (int)max.Y + 2);
        return new Rectangle(left, (int)size.Y - high, right - left, high - low);
    }
}
