using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>Takes every touch on its area, so that nothing below it answers.</summary>
public sealed class UITouchBlockerElement : UITouchableElement
{
    public override void OnTouchDown(Vector2 position)
    {
    }

    public override void OnTouchUp(Vector2 position)
    {
    }

    public override void OnTouchCancel(Vector2 position)
    {
    }
}
