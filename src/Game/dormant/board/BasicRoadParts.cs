using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Declared for roads that know the way back up; none does.</summary>
public interface IRoadPreviousRoadGetter
{
    IRoad? GetNextRoad();
}

/// <summary>Admits every car.</summary>
public sealed class BasicRoadEnterChecker : IRoadEnterChecker
{
    public bool TryEnter(MovementId movementId) => true;
}

public sealed class BasicRoadTargetReachedHandler : IRoadTargetReachedHandler
{
    public void OnTargetReached(MovementId movementId)
    {
    }
}
