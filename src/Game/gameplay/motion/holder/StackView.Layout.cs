using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion.Holder;

public sealed partial class StackView
{
    /// <summary>Lies over the last bay. The bays themselves are painted with the ground.</summary>
    private SpriteRenderer AddLastSlotWarning()
    {
        var last = PositionInRow(HolderRules.StackCapacity - 1, BayY);
        var node = new GameObject("LastSlotWarning").At(last.X, last.Y);
        Object.Add(node);
        return node.Add(new SpriteRenderer { Sprite = Art.Get("board/last-place"), Size = new Vector2(1.12f, 1.25f), Layer = Layers.Marks });
    }
}
