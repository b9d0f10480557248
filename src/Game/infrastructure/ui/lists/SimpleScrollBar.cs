using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure.Lists;

/// <summary>The touchable window of one free piece of content, with things behind it that move less.</summary>
public sealed class SimpleScrollBar : Scroller
{
    public Direction ElementPlacementDirection { get; init; } = Direction.Down;

    public List<Transform> ParallaxObjects { get; } = [];

    public float ParallaxFactor { get; init; } = 0.15f;

    /// <summary>The content's highest and lowest places. It starts at the end where its first thing is.</summary>
    public void SetContentLocalLimits(MaxMin contentElementsMaxMinLocalPositions)
    {
        Limits = new MaxMin(Window.Min - contentElementsMaxMinLocalPositions.Min, Window.Max - contentElementsMaxMinLocalPositions.Max);
        Put(ElementPlacementDirection == Direction.Down ? Limits.Min : Limits.Max);
    }

    /// <summary>Brings this height of the content into the middle, as far as its ends allow.</summary>
    public void MoveTo(float localPosition) => Jump(-localPosition);

    public Tween MoveToTween(float localPosition, float duration, Curve curve) => Move(-localPosition, duration, curve);

    public void SetParallaxYPosition(float y)
    {
        foreach (var thing in ParallaxObjects)
            thing.LocalPosition = thing.LocalPosition with { Y = y };
    }

    protected override void OnMoved(float step)
    {
        foreach (var thing in ParallaxObjects)
            thing.LocalPosition += Axis * step * ParallaxFactor;
    }
}
