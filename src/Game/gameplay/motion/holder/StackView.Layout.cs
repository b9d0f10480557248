using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion.Holder;

public sealed partial class StackView
{
    private static readonly Color Alarm = Color.Hex(0xFF3B4E);

    /// <summary>A red glow over each bay and its wheel stop.</summary>
    private SpriteRenderer[] AddLamps()
    {
        var lamps = new SpriteRenderer[HolderRules.StackCapacity];
        for (int i = 0; i < lamps.Length; i++)
        {
            var place = PositionInRow(i, BayY);
            lamps[i] = new SpriteRenderer
            {
                Sprite = Art.Get("board/last-place"), Size = new Vector2(1.12f, 1.25f), Color = Alarm.WithAlpha(0), Layer = Layers.Marks + 1,
            };
            Object.Add(new GameObject("Lamp").At(place.X, place.Y).With(lamps[i]));
        }

        return lamps;
    }

    /// <summary>Lies over the last bay. The bays themselves are painted with the ground.</summary>
    private SpriteRenderer AddLastSlotWarning()
    {
        var last = PositionInRow(HolderRules.StackCapacity - 1, BayY);
        var node = new GameObject("LastSlotWarning").At(last.X, last.Y);
        Object.Add(node);
        return node.Add(new SpriteRenderer { Sprite = Art.Get("board/last-place"), Size = new Vector2(1.12f, 1.25f), Layer = Layers.Marks });
    }
}
