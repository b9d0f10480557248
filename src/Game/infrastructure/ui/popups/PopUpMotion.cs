using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>How pop-ups come and go; times in seconds.</summary>
public static class PopUpMotion
{
    public const float DimIn = 0.2f;
    public const float DimOverAnother = 0.55f;
    public const float GrowFrom = 0.7f;
    public const float Grow = 0.32f;
    public const float DimOut = 0.16f;
    public const float ShrinkTo = 0.9f;

    /// <summary>The panel grows, heroes hop in, buttons pop last, the main one first. Once a button can be pressed it stands still.</summary>
    public static Sequence Come(GameObject panel)
    {
        panel.Scaled(GrowFrom);
        return PopParts(Sequence.On(panel).Append(panel.ScaleTo(1, Grow).With(Ease.OutBack)), panel);
    }

    /// <summary>Adds heroes and buttons to a panel that arrives in a way of its own.</summary>
    public static Sequence PopParts(Sequence motion, GameObject panel)
    {
        PopIn(motion, panel.GetAllBelow<HopsIn>().Select(hero => hero.Object), 0.1f, 0.3f);
        PopIn(motion, panel.GetAllBelow<Button>().Where(button => button.Piece == Piece.Button)
            .OrderByDescending(button => button.Size.Y).Select(button => button.Object), Grow * 0.6f, 0.22f);
        return motion;
    }

    public static Sequence Go(GameObject panel)
    {
        var motion = Sequence.On(panel).Append(panel.ScaleTo(ShrinkTo, DimOut).With(Ease.InQuad));
        foreach (var renderer in panel.GetAllBelow<Renderer>())
            motion.Insert(0, renderer.FadeTo(0, DimOut));
        return motion;
    }

    private static void PopIn(Sequence motion, IEnumerable<GameObject> things, float at, float seconds)
    {
        foreach (var thing in things)
        {
            thing.Scaled(0);
            motion.Insert(at, thing.ScaleTo(1, seconds).With(Ease.OutBack));
            at += 0.06f;
        }
    }
}

/// <summary>Marks what hops into its picture once the pop-up stands.</summary>
public sealed class HopsIn : Component;
