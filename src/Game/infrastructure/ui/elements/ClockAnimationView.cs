using System.Numerics;
using Engine.Hosting;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// The clock beside a countdown. Its hand goes on with the seconds, a mark at a time, so that a screen that stands open is drawn for all its
/// clocks only once a second.
/// </summary>
public sealed class ClockAnimationView : Component
{
    private const int Marks = 12;

    public required GameObject MinuteHand { get; init; }

    /// <summary>Behind a pop-up it rests.</summary>
    public void Play(int secondsLeft)
    {
        if (!World.Current.Attention.Misses(Object))
            Turn(secondsLeft % Marks * 360f / Marks);
    }

    public void Stop() => Turn(0);

    private void Turn(float degrees) => MinuteHand.Transform.LocalEulerAngles = new Vector3(0, 0, degrees);
}
