/*
 * Collects the roads ahead of an item and keeps its progress along them as an index. FindPath
 * follows the chain from a start road and begins again at index 0; the caller moves CurrentIndex
 * on. Move, independent of the path, tells whether the item has shifted since the previous call.
 */
using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

public enum MoveStatus
{
    Moving = 0,
    Stopped = 1,
    Arrived = 2,
}

public record struct MoveData(Vector3 NewPosition, MoveStatus MoveStatus, Quaternion NewRotation);

/// <summary>Walks an item along the chain of roads, for cars that steer themselves.</summary>
public sealed class BoardItemPathFinderComponent : IComponent
{
    private const int MaxIterations = 1000;
    private const float StandsStill = 1e-10f; // squared distance
    private const float NoDistance = 1e-5f;

    private readonly List<IRoad> _path = [];
    private MoveData _moveData;

    public IReadOnlyList<IRoad> Path => _path;

    /// <summary>The way as it was found, whatever becomes of the path.</summary>
    public IReadOnlyList<IRoad> UndoablePath { get; private set; } = [];

    public int CurrentIndex { get; set; }

    /// <summary>
    /// Stays on the last road once there: with three roads, index 2 gives 2 again. An empty path
    /// gives -1.
    /// </summary>
    public int NextIndex => Math.Min(CurrentIndex + 1, _path.Count - 1);

    public void FindPath(IRoad start)
    {
        _path.Clear();
        // The limit ends the walk when roads form a ring, which has no null at its end.
        for (var road = start; road is not null && _path.Count < MaxIterations; road = road.GetNextRoad())
            _path.Add(road);
        // A copy, so that clearing the path leaves it whole.
        UndoablePath = [.. _path];
        CurrentIndex = 0;
    }

    public MoveData Move(Vector3 position, Quaternion rotation)
    {
        // The first call compares with the origin, as no earlier position is stored.
        bool isStopped = Vector3.DistanceSquared(_moveData.NewPosition, position) < StandsStill;
        return _moveData = new MoveData(position, isStopped ? MoveStatus.Stopped : MoveStatus.Moving, rotation);
    }

    /// <summary>
    /// Points too close together give zero, because normalizing a vector of no length yields NaN.
    /// </summary>
    public static Vector3 GetDirection(Vector3 from, Vector3 to) =>
        Vector3.Distance(from, to) < NoDistance ? Vector3.Zero : Vector3.Normalize(to - from);

    public void Dispose() => _path.Clear();
}
