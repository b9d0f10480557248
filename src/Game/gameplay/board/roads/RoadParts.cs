using System.Numerics;
using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

public interface IRoadPositionGetter
{
    Vector3 GetPosition(MovementId movementId);
}

public interface IRoadEnterChecker
{
    bool TryEnter(MovementId movementId);
}

public interface IRoadTargetReachedHandler
{
    void OnTargetReached(MovementId movementId);
}

public interface IRoadReverser
{
    IRoad Reverse();
}

public interface IRoadNextRoadGetter
{
    IRoad? GetNextRoad();
}

public sealed class BasicRoadReverser(IRoad reverseRoad) : IRoadReverser
{
    public IRoad Reverse() => reverseRoad;
}

public sealed class BasicNextRoadGetter(IRoad nextRoad) : IRoadNextRoadGetter
{
    public IRoad GetNextRoad() => nextRoad;
}

/// <summary>Parts for roads whose owner keeps them in one place, as functions.</summary>
public sealed class RoadPositionGetter(Func<MovementId, Vector3> getPosition) : IRoadPositionGetter
{
    public Vector3 GetPosition(MovementId movementId) => getPosition(movementId);
}

public sealed class RoadEnterChecker(Func<MovementId, bool> tryEnter) : IRoadEnterChecker
{
    public bool TryEnter(MovementId movementId) => tryEnter(movementId);
}

public sealed class RoadTargetReachedHandler(Action<MovementId> onTargetReached) : IRoadTargetReachedHandler
{
    public void OnTargetReached(MovementId movementId) => onTargetReached(movementId);
}
