using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Engine.Time;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// The curved ways into the holder and out of it. A killed flight has ended too: otherwise the end of a level would leave cars waiting
/// for ever.
/// </summary>
public sealed class HolderFlight(Transform transform, BoardItemMoveAnimationConfig config, BodyTilt tilt)
{
    private const float StraightDown = 0.1f;
    private const float BelowBoardNode = 0.35f;
    private const int TraceSteps = 24;

    private readonly GameObject _car = transform.Object;
    private Tween? _wayIn;
    private Tween? _wayOut;
    private Vector3[] _lastWayIn = [];
    private Vector3 _lastPosition;

    public bool HasFlownIn { get; private set; }

    public bool HasFlownOut { get; private set; }

    /// <summary>It flew, or flies, into the place that it has now.</summary>
    public bool HasWayIn => _wayIn is not null;

    /// <param name="cameFrom">Where the car was a frame ago.</param>
    /// <param name="landed">Not called if the flight is killed.</param>
    public void FlyIn(Vector3 place, Vector3 cameFrom, Action landed)
    {
        _lastPosition = cameFrom;
        var start = transform.Position;
        float distance = start.X - place.X;
        float side = MathF.Abs(distance) <= StraightDown ? 0 : MathF.Sign(distance);
        var (a, b) = GetControlPointOffsets(MathF.Abs(distance));
        _lastWayIn = [start + a with { X = -side * a.X }, place + b with { X = side * b.X }, place];
        float degrees = config.ToStackMovementRotationSpeed;
        Begin(_car.FollowPath(_lastWayIn, 0).ByUnitsPerSecond(config.MinStackEnterSpeed)
            .OnUpdate(() => Turn(place, config.EndRotationDistanceThreshold, degrees, degrees))
            .OnComplete(() => Land(place, landed)));
    }

    /// <summary>The place moved while the car flew to it.</summary>
    public void AimAgain(Vector3 place, Action landed)
    {
        var start = transform.Position;
        var points = BezierUtils.Get2NodeBezierControlPointsXYConfigurable(start, place, Vector3.Zero, config.InterruptedPathBezierBPointOffset);
        float length = BezierUtils.GetBezierPathLength(points, 100);

        var sequence = Sequence.On(_car);
        var heading = CarHeading.Toward(place + Vector3.UnitY - start);
        if (CarHeading.Angle(transform.Rotation, heading) > config.AngleThresholdForStop)
            sequence.Append(_car.TurnTo(heading, config.ShorterStackInPlaceRotationDuration).With(config.ShorterStackInPlaceRotationCurve));
        sequence.Append(_car.FollowPath(points, length / config.InterruptedStackMovementSpeed, PathKind.CubicBezier)
            .OnUpdate(() => Turn(
                place,
                config.InterruptedStackRotationCorrectionDistanceThreshold,
                config.InterruptedStackRotationCorrectionSpeed,
                config.InterruptedStackMovementRotationSpeed)));
        Begin(sequence.OnComplete(() =>
        {
            Land(place, landed);
            tilt.Reset();
        }));
    }

    /// <summary>Retraces the last flight in, tail first, to just below a node of the board.</summary>
    /// <param name="ended">Called also if the flight is killed.</param>
    public void FlyOut(Vector3 boardNode, Vector3 cameFrom, Action ended)
    {
        _lastPosition = cameFrom;
        HasFlownOut = false;
        _wayOut = _car.FollowPath(GetWayOut(boardNode), 0).ByUnitsPerSecond(config.MinStackEnterSpeed)
            .OnUpdate(TurnTailFirst)
            .OnComplete(End).OnKill(End);

        void End()
        {
            HasFlownOut = true;
            ended();
        }
    }

    /// <summary>Places along the curve that <see cref="FlyOut"/> would take from here.</summary>
    public IEnumerable<Vector3> TraceWayOut(Vector3 boardNode)
    {
        var curve = new MotionPath(transform.Position, GetWayOut(boardNode));
        return Enumerable.Range(1, TraceSteps).Select(step => curve.At((float)step / TraceSteps));
    }

    public void KillWayIn()
    {
        _wayIn?.Kill();
        _wayIn = null;
        HasFlownIn = true;
    }

    public void KillWayOut() => _wayOut?.Kill();

    /// <summary>The next flight is the first one again.</summary>
    public void Reset()
    {
        KillWayIn();
        KillWayOut();
        HasFlownIn = false;
        HasFlownOut = false;
        _lastWayIn = [];
    }

    private void Begin(Tween wayIn)
    {
        HasFlownIn = false;
        _wayIn = wayIn.OnKill(() => HasFlownIn = true);
    }

    private void Land(Vector3 place, Action landed)
    {
        transform.Position = place;
        HasFlownIn = true;
        landed();
    }

    private (Vector3 Start, Vector3 End) GetControlPointOffsets(float distance)
    {
        foreach (var entry in config.StackControlPointOffsetsByDistance)
            if (distance >= entry.DistanceMin && distance <= entry.DistanceMax)
                return (entry.StartControlPointOffset, entry.EndControlPointOffset);
        return default; // then it flies straight
    }

    /// <summary>A car that never flew in goes straight.</summary>
    private Vector3[] GetWayOut(Vector3 boardNode)
    {
        Vector3[] points = [.. Enumerable.Reverse(_lastWayIn), boardNode - new Vector3(0, BelowBoardNode, 0)];
        if (_lastWayIn is [_, var above, var place])
            (points[0].X, points[1].X) = (transform.Position.X, transform.Position.X + above.X - place.X); // it may have slid since it landed
        for (int i = 0; i < points.Length; i++)
            points[i].Z = transform.Position.Z;
        return points;
    }

    private void Turn(Vector3 place, float nearDistance, float nearDegrees, float degrees)
    {
        var way = GetWaySinceLastFrame();
        if (Vector3.Distance(transform.Position, place) < nearDistance)
            transform.Rotation = CarHeading.TurnToward(transform.Rotation, Quaternion.Identity, nearDegrees);
        else if (way != Vector3.Zero)
            transform.Rotation = CarHeading.TurnToward(transform.Rotation, CarHeading.Toward(way), degrees);
    }

    private void TurnTailFirst()
    {
        var way = GetWaySinceLastFrame();
        if (way == Vector3.Zero)
            return;
        float part = Math.Min(1, FrameTime.Step * config.ToStackMovementRotationSpeed);
        transform.Rotation = Quaternion.Slerp(transform.Rotation, CarHeading.Toward(-way), part) * CarHeading.UndoFacing;
    }

    private Vector3 GetWaySinceLastFrame()
    {
        var position = transform.Position;
        var way = new Vector3(position.X - _lastPosition.X, position.Y - _lastPosition.Y, 0);
        _lastPosition = position;
        return way;
    }
}
