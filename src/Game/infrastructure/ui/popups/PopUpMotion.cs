using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>How pop-ups come and go; times in seconds.</summary>
public static class PopUpMotion
{
    public const float DimIn = 0.2f;
    public const float GrowFrom = 0.7f;
    public const float Grow = 0.32f;
    public const float DimOut = 0.16f;
    public const float ShrinkTo = 0.9f;

    /// <summary>The panel grows, heroes hop in, buttons pop last. Once a button can be pressed it stands still.</summary>
    public static Sequence Come(GameObject panel)
    {
        panel.Scaled(GrowFrom);
        var motion = Sequence.On(panel).Append(panel.ScaleTo(1, Grow).With(Ease.OutBack));
        float at = Grow * 0.6f;
        foreach (var button in panel.GetAllBelow<Button>())
            if (button.Piece == Piece.Button)
            {
                button.Object.Scaled(0);
                motion.Insert(at, button.Object.ScaleTo(1, 0.22f).With(Ease.OutBack));
                at += 0.06f;
            }

        return motion;
    }

    public static Sequence Go(GameObject panel)
    {
        var motion = Sequence.On(panel).Append(panel.ScaleTo(ShrinkTo, DimOut).With(Ease.InQuad));
        foreach (var renderer in panel.GetAllBelow<Renderer>())
            motion.Insert(0, renderer.FadeTo(0, DimOut));
        return motion;
    }
}
