/*
 * Shows a bubble and returns sequences that let it appear or burst. Everything works through the
 * picture's scale, where 1 is whole and 0 is gone. The burst with the car's start extends the
 * plain burst on the same timeline.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>A soap bubble around the cat's car, for the day on which something protects her from a fall.</summary>
public sealed class BroomStreakBubbleAnimationView(GameObject car) : Component
{
    /// <summary>
    /// SwellSeconds also times the car: it grows from 0 to 0.2 seconds and shrinks until 0.4, so
    /// the bubble vanishes just as the car begins to shrink.
    /// </summary>
    private const float Swollen = 1.15f, SwellSeconds = 0.2f, CreationSeconds = 0.4f;

    private readonly Image _bubble = Kit.Picture("events/moon/bubble");

    public void InitializeBubble() => _bubble.Object.Scaled(1);

    /// <summary>
    /// Starts from zero whatever the present scale, so it can follow a burst or a whole bubble.
    /// </summary>
    public Sequence PlayBubbleCreateAnimationAnim() =>
        Sequence.On(Object).Append(_bubble.Object.ScaleTo(1, CreationSeconds).From(Vector3.Zero).With(Ease.OutBack));

    public Sequence PlayBubbleExplodeAnim() => Sequence.On(Object)
        .Append(_bubble.Object.ScaleTo(Swollen, SwellSeconds).With(Ease.OutQuad))
        .AppendCall(() => _bubble.Object.Scaled(0));

    /// <summary>The car gives a start.</summary>
    public Sequence PlayBubbleExplodeAnimWithScaleUp() => PlayBubbleExplodeAnim()
        .Insert(0, car.ScaleTo(1.1f, SwellSeconds).With(Ease.OutQuad))
        .Insert(SwellSeconds, car.ScaleTo(1, SwellSeconds).With(Ease.InOutSine));

    protected override void OnCreated() => Object.Add(_bubble.Object);
}
