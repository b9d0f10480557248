using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>Where things of the interface stand when they have just left the window, counted from its middle.</summary>
public static class ScreenMarkers
{
    /// <summary>Right beyond the upper edge for something this high; the lower one is its opposite.</summary>
    public static float Top(float height) => HalfWindow().Y + height / 2 + 0.3f;

    public static float Right(float width) => HalfWindow().X + width / 2 + 0.3f;

    public static Vector2 HalfWindow()
    {
        var ratio = ContextsContainer.CurrentContext?.Container.GetInstance<IUIRoot>()?.GetScaleRatio() ?? Vector3.One;
        return Kit.View * new Vector2(ratio.X, ratio.Y) / 2;
    }
}
