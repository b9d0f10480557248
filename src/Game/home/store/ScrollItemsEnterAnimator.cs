using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Store;

/// <summary>Lets the store's cards slide in from beyond the window's right edge, one after another. No touch comes between, however it ends.</summary>
public static class ScrollItemsEnterAnimator
{
    private const float Seconds = 0.42f;
    private const float Delay = 0.09f;

    private static readonly Curve Arrival = Curve.Smooth((0, 0), (0.68f, 1.02f), (1, 1));

    public static Sequence AnimateItems(Sequence motion, IEnumerable<UIElement> items)
    {
        var block = new InputBlock();
        float at = 0, way = ScreenMarkers.Right(Kit.View.X);
        foreach (var item in items)
        {
            float x = item.Transform.LocalPosition.X;
            item.Transform.LocalPosition = item.Transform.LocalPosition with { X = x + way };
            motion.Insert(at, item.Object.MoveLocalXTo(x, Seconds).With(Arrival));
            at += Delay;
        }

        return motion.AppendCall(block.Dispose).OnKill(block.Dispose);
    }
}
