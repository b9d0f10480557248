using System.Numerics;

namespace Engine.Rendering;

public sealed partial class DrawList
{
    private readonly List<(SpriteMask Shape, MaskGroup Group)> _maskShapes = [];
    private (MaskGroup? Group, bool IsFlat) _masked; // scene and interface are drawn into different targets
    private int _mask;

    private void ForgetMasks()
    {
        _maskShapes.Clear();
        (_masked, _mask) = (default, 0);
    }

    /// <summary>Masks are numbered, so they never need to be wiped: the number that is drawn last holds.</summary>
    private void UseMask(MaskGroup? group)
    {
        if (group is null)
            return;
        if (_masked != (group, _like.IsFlat))
        {
            bool isFull = _mask == byte.MaxValue;
            (_masked, _mask) = ((group, _like.IsFlat), isFull ? 1 : _mask + 1);
            if (isFull)
                _quads.Close();
            DrawMask(group, isFull);
        }

        (_like.Mask, _like.MaskUse) = ((byte)_mask, MaskUse.Inside);
    }

    private void DrawMask(MaskGroup group, bool clears)
    {
        var usual = _like;
        (_like.Mask, _like.MaskUse, _like.ClearsMasks) = ((byte)_mask, MaskUse.Write, clears);
        foreach (var (shape, owner) in _maskShapes)
            if (owner == group && shape.Sprite is { } sprite)
            {
                Use(sprite.Page, null);
                var mode = shape.Size is null ? SpriteMode.Simple : SpriteMode.Sliced;
                SpriteShape.Draw(this, sprite, shape.Size ?? sprite.Size, mode, sprite.Pivot, Vector2.One, shape.Transform, uint.MaxValue, 0);
                _like.ClearsMasks = false;
            }

        _like = usual;
    }
}
