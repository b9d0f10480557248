using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// The stencil holds a number for each of three masks within each other, so that an inner one leaves what the outer one knows. Numbers
/// only grow, and the one that is drawn last holds: nothing has to be wiped until they run out.
/// </summary>
public static class MaskBits
{
    public const int MostNested = 3;

    private static readonly int[] Shifts = [0, 4, 6, 8];

    /// <summary>The bits of this mask and of those around it.</summary>
    public static int Through(int depth) => (1 << Shifts[depth + 1]) - 1;

    /// <summary>The largest number of a mask that lies within so many others.</summary>
    internal static int Most(int depth) => (1 << Shifts[depth + 1] - Shifts[depth]) - 1;

    internal static int Place(int number, int depth) => number << Shifts[depth];
}

public sealed partial class DrawList
{
    // By how many masks lie around: which one is drawn, with which number.
    private readonly int[] _drawnMasks = new int[MaskBits.MostNested];
    private readonly int[] _maskNumbers = new int[MaskBits.MostNested];
    private readonly Buffer<Area> _openings = new(16);

    // The same in the world, of those that are drawn.
    private readonly Buffer<Area> _frames = new(16);
    private bool _areMasksFlat;

    private void ForgetMasks()
    {
        Array.Fill(_drawnMasks, -1);
        Array.Clear(_maskNumbers);
    }

    /// <summary>What of the picture is seen through each mask: the rest of a long list costs nothing.</summary>
    private void FindOpenings()
    {
        var masks = _tree.Masks;
        var openings = _openings.Fill(masks.Count);
        openings.Fill(Area.Nothing);
        _frames.Fill(masks.Count);
        foreach (var (shape, mask) in _tree.MaskShapes)
            openings[mask] = openings[mask].With(View.Project(shape.Transform.LocalToWorld, shape.Extent, isFlat: true));
        for (int i = 0; i < openings.Length; i++)
            openings[i] = openings[i].Within(masks[i].Outer < 0 ? Area.Picture : openings[masks[i].Outer]);
    }

    private void UseMask(int mask)
    {
        _quads.Opening = Area.Endless;
        if (mask < 0)
            return;
        if (_areMasksFlat != _like.IsFlat)
            Array.Fill(_drawnMasks, -1); // scene and interface are drawn into different targets
        _areMasksFlat = _like.IsFlat;
        int depth = DrawMask(mask);
        (_like.MaskDepth, _like.Mask, _like.MaskUse) = ((byte)depth, MaskNumber(depth), MaskUse.Inside);
        _quads.Opening = _frames[mask];
    }

    /// <summary>Answers how many masks lie around it. Nothing is drawn if it still holds.</summary>
    private int DrawMask(int mask)
    {
        int outer = _tree.Masks[mask].Outer;
        int depth = outer < 0 ? 0 : DrawMask(outer) + 1;
        if (depth == MaskBits.MostNested)
            throw new InvalidOperationException($"More than {MaskBits.MostNested} masks lie within each other.");
        if (_drawnMasks[depth] == mask)
            return depth;
        bool clears = false;
        if (_maskNumbers[depth] == MaskBits.Most(depth) && depth > 0)
        {
            _drawnMasks[depth - 1] = -1; // drawn anew it has room for new numbers
            DrawMask(outer);
        }
        else if (_maskNumbers[depth] == MaskBits.Most(depth))
        {
            (clears, _maskNumbers[depth]) = (true, 0);
            _quads.Close();
        }

        _maskNumbers[depth]++;
        _drawnMasks[depth] = mask;
        _maskNumbers.AsSpan(depth + 1).Clear();
        _drawnMasks.AsSpan(depth + 1).Fill(-1);
        DrawMask(mask, depth, clears);
        return depth;
    }

    private byte MaskNumber(int depth)
    {
        int number = 0;
        for (int i = 0; i <= depth; i++)
            number |= MaskBits.Place(_maskNumbers[i], i);
        return (byte)number;
    }

    private void DrawMask(int mask, int depth, bool clears)
    {
        var usual = _like;
        (_like.MaskDepth, _like.Mask, _like.MaskUse, _like.ClearsMasks) = ((byte)depth, MaskNumber(depth), MaskUse.Write, clears);
        _frames[mask] = Area.Nothing;
        foreach (var (shape, owner) in _tree.MaskShapes)
            if (owner == mask && shape.Sprite is { } sprite)
            {
                Use(sprite.Page, null);
                var mode = shape.Size is null ? SpriteMode.Simple : SpriteMode.Sliced;
                SpriteShape.Draw(this, sprite, shape.Size ?? sprite.Size, mode, sprite.Pivot, Vector2.One, shape.Transform, uint.MaxValue);
                _like.ClearsMasks = false;
                _frames[mask] = _frames[mask].With(Area.Around(shape, _like.IsFlat ? 0 : View.Lean));
            }

        _like = usual;
    }
}
