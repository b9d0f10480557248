/*
 * Builds a looping sequence that takes a car from its start through the bend to the final position
 * and back. OnCreated remembers the start, OnEnabled builds the round from there, and OnDisabled
 * kills it. Within OnEnabled, Drive appends legs by moving on a shared time and point.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Drives a car round and round, to show it outside play.</summary>
public sealed class CarSampleAnimationView : Component
{
    private Sequence? _round;
    private Vector3 _initialPosition;

    public required GameObject Car { get; init; }

    /// <summary>From the start of the bend to its end.</summary>
    public required Vector3[] Path { get; init; }

    public Vector3 FinalPosition { get; init; }

    /// <summary>Cells a second.</summary>
    public float Speed { get; init; } = 5;

    protected override void OnCreated() => _initialPosition = Car.Transform.Position;

    protected override void OnEnabled()
    {
        _round?.Kill();
        // A round killed midway leaves the car anywhere, while the first leg is timed from the
        // start.
        Car.Transform.Position = _initialPosition;
        _round = Sequence.On(Object);
        var from = _initialPosition;
        float at = 0;
        // Path needs at least one point. The loop below visits this one again, at no distance and
        // so in no time.
        Drive(Path[0]);
        float bend = at;
        foreach (var point in Path)
            Drive(point);
        // The half turn takes exactly as long as the legs of the bend.
        _round.Insert(bend, Car.TurnTo(180, at - bend));
        Drive(FinalPosition);
        float back = at;
        Drive(_initialPosition);
        _round.Insert(back, Car.TurnTo(0, at - back)).Loop(-1);

        void Drive(Vector3 to)
        {
            // At speed 5, a leg of 10 cells takes 2 seconds.
            float seconds = Vector3.Distance(from, to) / Speed;
            _round.Insert(at, Car.MoveTo(to, seconds));
            at += seconds;
            from = to;
        }
    }

    protected override void OnDisabled() => _round?.Kill();
}
