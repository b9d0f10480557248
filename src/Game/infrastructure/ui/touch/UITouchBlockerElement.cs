using System.Numerics;

namespace Modules.Infrastructure;

/// <summary>Takes every touch on its area, so that nothing below it answers.</summary>
public sealed class UITouchBlockerElement : UITouchableElement
{
    /// <summary>A hasty second tap must not reach the screen below.</summary>
    protected override bool TakesTouchesWhileLeaving => true;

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
