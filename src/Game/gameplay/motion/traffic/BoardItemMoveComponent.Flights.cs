/*
 * Flies the car along curves between the road and its place in the holder. PlayFlightIntoHolder
 * lays the way, remembers its points and lets TurnInFlight steer until Land puts the car exactly
 * on its place. When the place moves, OnStackPositionChanged drops the running flight and
 * FlyToMovedPlace starts another from where the car is. PlayFlightOutOfHolder takes the remembered
 * points backwards. The marks HasFlownIn and HasFlownOut tell when a flight is over, killed ones
 * included, and _move.LastPosition carries the last position from one update to the next for
 * steering.
 */
using System.Numerics;
using Engine.Animation;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The curved ways into the holder and out of it. A place there may move while a car flies to it.</summary>
public sealed partial class BoardItemMoveComponent
{
    /// <summary>
    /// Up to this sideways distance the car counts as straight above its place, and the curve gets
    /// no sideways swing.
    /// </summary>
    private const float StraightDown = 0.1f;
    private const float BelowBoardNode = 0.35f;

    /// <summary>
    /// More than a question: when the answer is yes, it reports the last node as reached and sets
    /// the state to Arrived. Depth is ignored, and a car exactly at the threshold is not close
    /// enough.
    /// </summary>
    public bool CloseEnoughToStack()
    {
        var way = LastNode.ManipulatedPosition - _transform.Position;
        if (new Vector2(way.X, way.Y).Length() >= _animationConfig.ForceEnterStackDistanceThreshold)
            return false;
        _path[^1].OnTargetReached(_movementId);
        MotionState = MotionState.Arrived;
        return true;
    }

    public void OnStackPositionChanged()
    {
        // The path is chosen anew even when no flight is on, so that a later one heads for the new
        // place.
        ChooseAnimationPath();
        if (MotionState != MotionState.InMotion || _move.Phase != SubMotionState.ToStackTweenMotion)
            return;
        KillFlightsIntoHolder();
        // A carried car gets no new flight and stays marked as flown in by the kill above.
        if (!Traits.IsCarried)
            FlyToMovedPlace();
    }

    private void PlayFlightIntoHolder()
    {
        _outing.HasFlownIn = false;
        var config = _animationConfig;
        var start = _transform.Position;
        var end = LastNode.ManipulatedPosition;
        float distance = start.X - end.X;
        float side = MathF.Abs(distance) <= StraightDown ? 0 : MathF.Sign(distance);
        var (a, b) = GetControlPointOffsets(MathF.Abs(distance));
        // The first point lies towards the place, the second on the side the car comes from. From
        // (3, 0) to (0, -5) the default offsets give (2.7, -0.78), (0.42, -4.04) and (0, -5).
        Vector3[] points = [start + a with { X = -side * a.X }, end + b with { X = side * b.X }, end];
        _outing.LastFlightIntoHolder = points;
        _outing.ToStack = _car.FollowPath(points, 0).ByUnitsPerSecond(config.MinStackEnterSpeed)
            .OnUpdate(() => TurnInFlight(
                end, config.EndRotationDistanceThreshold, config.ToStackMovementRotationSpeed, config.ToStackMovementRotationSpeed))
            .OnComplete(() => Land(end))
            .OnKill(() => _outing.HasFlownIn = true);
    }

    /// <summary>
    /// Expects a distance without sign, since a negative one fits no default entry. At exactly 0.5
    /// two default entries fit, and the earlier one, without a swing, is taken.
    /// </summary>
    private (Vector3 Start, Vector3 End) GetControlPointOffsets(float distance)
    {
        foreach (var entry in _animationConfig.StackControlPointOffsetsByDistance)
            if (distance >= entry.DistanceMin && distance <= entry.DistanceMax)
                return (entry.StartControlPointOffset, entry.EndControlPointOffset);
        return default; // then it flies straight
    }

    private void FlyToMovedPlace()
    {
        _outing.HasFlownIn = false;
        var config = _animationConfig;
        var start = _transform.Position;
        var end = LastNode.ManipulatedPosition;
        var points = BezierUtils.Get2NodeBezierControlPointsXYConfigurable(start, end, Vector3.Zero, config.InterruptedPathBezierBPointOffset);
        // The length turns the speed into a duration: 7 units at the default 14 take half a
        // second.
        float length = BezierUtils.GetBezierPathLength(points, 100);

        var sequence = Sequence.On(_car);
        var heading = CarHeading.Toward(end + Vector3.UnitY - start);
        // Only a car that points far away from its new way turns on the spot first. With the
        // default of 120, one that is 150 degrees off does so, and one that is 90 off turns in
        // flight.
        if (CarHeading.Angle(_transform.Rotation, heading) > config.AngleThresholdForStop)
            sequence.Append(_car.TurnTo(heading, config.ShorterStackInPlaceRotationDuration).With(config.ShorterStackInPlaceRotationCurve));
        sequence.Append(_car.FollowPath(points, length / config.InterruptedStackMovementSpeed, PathKind.CubicBezier)
            .OnUpdate(() => TurnInFlight(
                end,
                config.InterruptedStackRotationCorrectionDistanceThreshold,
                config.InterruptedStackRotationCorrectionSpeed,
                config.InterruptedStackMovementRotationSpeed)));
        _outing.InterruptedToStack = sequence
            .OnComplete(() =>
            {
                Land(end);
                ResetBodyTilt();
            })
            .OnKill(() => _outing.HasFlownIn = true);
    }

    /// <summary>
    /// The degrees are for each update and are not scaled by time: at 16, a quarter turn takes six
    /// updates. Near the end the car straightens to its resting angle; before that it follows its
    /// own movement, and keeps its angle if it has not moved.
    /// </summary>
    private void TurnInFlight(Vector3 end, float nearDistance, float nearDegrees, float degrees)
    {
        var position = _transform.Position;
        var way = new Vector3(position.X - _move.LastPosition.X, position.Y - _move.LastPosition.Y, 0);
        if (Vector3.Distance(position, end) < nearDistance)
            _transform.Rotation = CarHeading.TurnToward(_transform.Rotation, Quaternion.Identity, nearDegrees);
        else if (way != Vector3.Zero)
            SetRotation(CarHeading.TurnToward(_transform.Rotation, CarHeading.Toward(way), degrees));
        _move.LastPosition = position;
    }

    /// <summary>
    /// Here place is the one captured when the flight began. That holds because a moved place ends
    /// the flight before it can land.
    /// </summary>
    private void Land(Vector3 place)
    {
        _move.CurrentIndex = LastIndex;
        _move.HasReachedTarget = false;
        _transform.Position = place;
        _outing.HasFlownIn = true;
    }

    /// <summary>Retraces the last flight in, tail first.</summary>
    private void PlayFlightOutOfHolder()
    {
        _outing.HasFlownOut = false;
        // Without such a node FindIndex gives -1, and the first node is taken. The index is found
        // in _path but used on _animationPath, so the two must match node for node.
        int boardNode = Math.Max(0, _path.FindIndex(node => node.TargetType is TargetType.UndoFinishRoadBoard or TargetType.PathProperties));
        var points = GetWayOut(_animationPath[boardNode].ManipulatedPosition);
        _outing.ToBoardFromStack = _car.FollowPath(points, 0).ByUnitsPerSecond(_animationConfig.MinStackEnterSpeed)
            .OnUpdate(TurnOnWayOut)
            .OnComplete(End).OnKill(End);

        // Runs on a kill too, so a flight cut short also goes on from the board node, at flight
        // speed.
        void End()
        {
            _outing.HasFlownOut = true;
            _outing.Velocity = _animationConfig.MinStackEnterSpeed;
            _move.CurrentIndex = Math.Min(boardNode, LastIndex);
        }
    }

    private Vector3[] GetWayOut(Vector3 boardNode)
    {
        var flight = _outing.LastFlightIntoHolder ?? []; // a car that never flew in goes straight
        var points = new Vector3[flight.Length + 1];
        // A flight [a, b, place] becomes [place, b, a, below the board node]. The points are
        // copied, so the remembered flight keeps its order and depth.
        for (int i = 0; i < flight.Length; i++)
            points[i] = flight[^(i + 1)];
        points[^1] = boardNode - new Vector3(0, BelowBoardNode, 0);
        // Every point takes the car's present depth, so the way out stays in one plane.
        for (int i = 0; i < points.Length; i++)
            points[i].Z = _transform.Position.Z;
        return points;
    }

    private void TurnOnWayOut()
    {
        var position = _transform.Position;
        var way = new Vector3(position.X - _move.LastPosition.X, position.Y - _move.LastPosition.Y, 0);
        if (way != Vector3.Zero)
        {
            var tailFirst = CarHeading.Toward(-way);
            // Capped at 1 so that a long frame does not turn past the goal. At 60 frames a second,
            // 16 / 60 makes about 0.27 of the remaining turn.
            float part = Math.Min(1, Engine.Time.FrameTime.Step * _animationConfig.ToStackMovementRotationSpeed);
            SetRotation(Quaternion.Slerp(_transform.Rotation, tailFirst, part));
        }

        _move.LastPosition = position;
    }

    private void KillFlightsIntoHolder()
    {
        Kill(ref _outing.ToStack);
        Kill(ref _outing.InterruptedToStack);
        // Raised even if no flight was on, so a new flight has to lower it after this call, as
        // FlyToMovedPlace does.
        _outing.HasFlownIn = true;
    }
}
