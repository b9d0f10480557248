using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion.Holder;

public sealed partial class StackView
{
    /// <summary>The holder's moving parts. The ground with its bays is painted with the board.</summary>
    public static StackView Create(bool isLastSlotWarningOn)
    {
        var warning = new SpriteRenderer { Sprite = Art.Get("board/last-place"), Size = new Vector2(1.12f, 1.25f), Layer = Layers.Marks };
        var view = new StackView { IsLastSlotWarningOn = isLastSlotWarningOn, LastSlotWarning = warning };
        var last = PositionInRow(HolderRules.StackCapacity - 1, BayY);
        new GameObject("Stack").With(view).Add(new GameObject("LastSlotWarning").At(last.X, last.Y).With(warning));
        return view;
    }
}
