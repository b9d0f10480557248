using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The geometry that a car drives, one node for each target of its path; and, reversed, the one that Undo drives back.</summary>
public sealed class AnimationPath(BoardItemMoveAnimationConfig config)
{
    private const int HolderNodes = 3;

    private readonly List<AnimationNode> _nodes = [];
    private readonly List<AnimationNode> _lastUsedForUndo = [];
    private readonly Pool<AnimationNode> _pool = new(new AnimationNodeGenerator(), 0);

    public int Count => _nodes.Count;

    public AnimationNode this[int index] => _nodes[index];

    public void Clear() => Clear(_nodes);

    public void Dispose()
    {
        Clear(_nodes);
        Clear(_lastUsedForUndo);
    }

    /// <summary>Answers the index to start from.</summary>
    public int Build(IReadOnlyList<ITarget> targets, MovementId id, PathActionType action, Vector3 carPosition)
    {
        Clear(_nodes);
        AddTargets(targets, id);
        CutCorners();
        int start = action == PathActionType.UndoOnSuperUndo ? FixSuperUndoLanding(carPosition) : 0;
        SetDirections(targets, carPosition);
        if (!IsRelocation(targets))
            StoreForUndo();
        if (action == PathActionType.BoardToStack)
            PullOutSideways();
        return start;
    }

    /// <summary>The way back from a holder place.</summary>
    public void CopyStored()
    {
        Clear(_nodes);
        foreach (var stored in _lastUsedForUndo)
            _nodes.Add(Copy(stored));
    }

    /// <summary>The way back from somewhere on the road: only as much of it as the path has nodes. Answers the index to start from.</summary>
    public int CopyStored(int count)
    {
        CopyStored();
        int surplus = Math.Max(0, _nodes.Count - count);
        for (int i = 0; i < surplus; i++)
            _pool.Return(_nodes[i]);
        _nodes.RemoveRange(0, surplus);
        return _nodes.Count > 1 ? 1 : 0;
    }

    private static bool IsRelocation(IReadOnlyList<ITarget> targets)
    {
        for (int i = 0; i < targets.Count; i++)
            if (targets[i].TargetType is TargetType.StackItemsRelocationRoad or TargetType.SuperUndoItemsRelocationRoad)
                return true;
        return false;
    }

    private void AddTargets(IReadOnlyList<ITarget> targets, MovementId id)
    {
        for (int i = 0; i < targets.Count; i++)
        {
            var node = _pool.Get();
            node.Position = node.ManipulatedPosition = targets[i].GetPosition(id);
            node.InitialRotation = node.ManipulatedRotation = Quaternion.Identity;
            node.NodeTargetType = targets[i].TargetType;
            if (i > 0)
                _nodes[i - 1].InitialRotation = _nodes[i - 1].ManipulatedRotation =
                    CarHeading.Toward(node.Position - _nodes[i - 1].Position);
            _nodes.Add(node);
        }
    }

    private void CutCorners()
    {
        for (int i = 1; i < _nodes.Count - 1; i++)
        {
            var (before, corner, after) = (_nodes[i - 1], _nodes[i], _nodes[i + 1]);
            if (CarHeading.AreSame(corner.InitialRotation, before.InitialRotation))
                continue;
            bool isSingle = CarHeading.AreSame(corner.InitialRotation, after.InitialRotation);
            corner.ManipulatedRotation = CarHeading.Blend(
                before.InitialRotation,
                corner.InitialRotation,
                isSingle ? config.RotationClampRatio : Math.Clamp(config.RotationClampRatioForMultipleRotation, 0, 1));
            // The holder's own roads keep their places.
            if (i < _nodes.Count - HolderNodes)
                corner.ManipulatedPosition = Vector3.Lerp(
                    before.Position,
                    corner.Position,
                    Math.Clamp(isSingle ? config.PositionLerpRatioOnRotation : config.PositionLerpRatioOnRotationForMultipleRotation, 0, 1));
        }
    }

    /// <summary>The car keeps to the lane until it is above its place: others are parked on the straight way there.</summary>
    private int FixSuperUndoLanding(Vector3 carPosition)
    {
        if (_nodes.Count < 3)
            return 0;
        _nodes[^2].ManipulatedPosition = _nodes[^2].Position with { X = _nodes[^1].Position.X };
        return Vector3.Distance(carPosition, _nodes[0].ManipulatedPosition) >= 1 ? 1 : 0;
    }

    private void SetDirections(IReadOnlyList<ITarget> targets, Vector3 carPosition)
    {
        for (int i = 0; i < _nodes.Count; i++)
            _nodes[i].DirectionToNextNode = DirectionAfter(i);

        int turn = 0;
        while (turn < _nodes.Count && PathMovementHelperUtil.IsUp(_nodes[turn].DirectionToNextNode))
            turn++;
        if (turn > 0 && turn < _nodes.Count)
            _nodes[turn].ManipulatedPosition = _nodes[turn].Position; // a car that backs out needs the whole corner

        for (int i = 0; i < _nodes.Count; i++)
            _nodes[i].RelativeDirection = RelativeDirectionAt(i, targets, carPosition);
    }

    private Vector3 DirectionAfter(int index) => index < _nodes.Count - 1
        ? _nodes[index + 1].ManipulatedPosition - _nodes[index].ManipulatedPosition
        : -Vector3.UnitY;

    private RelativeDirection RelativeDirectionAt(int index, IReadOnlyList<ITarget> targets, Vector3 carPosition)
    {
        if (index == 0)
            return targets[0].TargetType is TargetType.PathProperties or TargetType.SuperUndoItemsRelocationRoad
                ? RelativeDirection.Forward
                : PathMovementHelperUtil.GetRelativeDirection(_nodes[0].Position - carPosition, _nodes[0].DirectionToNextNode);
        return index == _nodes.Count - 1
            ? RelativeDirection.Forward
            : PathMovementHelperUtil.GetRelativeDirection(_nodes[index - 1].DirectionToNextNode, _nodes[index].DirectionToNextNode);
    }

    private void StoreForUndo()
    {
        Clear(_lastUsedForUndo);
        for (int i = _nodes.Count - 1; i >= 0; i--)
            _lastUsedForUndo.Add(Copy(_nodes[i]));
    }

    private void PullOutSideways()
    {
        if (_nodes.Count == 0)
            return;
        var way = PathMovementHelperUtil.ToClosestUnitVector(_nodes[0].DirectionToNextNode);
        _nodes[0].ManipulatedPosition += new Vector3(way.X * config.TunnelFrontNodeShiftAmount, 0, 0);
    }

    private AnimationNode Copy(AnimationNode node)
    {
        var copy = _pool.Get();
        copy.Position = node.Position;
        copy.InitialRotation = node.InitialRotation;
        copy.ManipulatedRotation = node.ManipulatedRotation;
        copy.ManipulatedPosition = node.ManipulatedPosition;
        copy.NodeTargetType = node.NodeTargetType;
        // Without directions the car retraces its way as it came: no turning round, no leaning.
        copy.DirectionToNextNode = Vector3.Zero;
        copy.RelativeDirection = RelativeDirection.Forward;
        return copy;
    }

    private void Clear(List<AnimationNode> nodes)
    {
        foreach (var node in nodes)
            _pool.Return(node);
        nodes.Clear();
    }
}
