using System.Numerics;
using Engine.Hosting;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// Cars that a gap sets free wake one after another, away from it. The path finder goes the same way, so the first car that wakes in a
/// frame is the one at the gap.
/// </summary>
public sealed class WakeWave
{
    private const float SecondsPerCell = 0.04f;

    private Vector3 _start;
    private long _frame = -1;

    public float DelayAt(Vector3 place)
    {
        long now = World.Current.Time.FrameCount;
        if (_frame != now)
            (_start, _frame) = (place, now);
        return SecondsPerCell * (MathF.Abs(place.X - _start.X) + MathF.Abs(place.Y - _start.Y));
    }
}
