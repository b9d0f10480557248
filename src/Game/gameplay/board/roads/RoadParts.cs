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
