using System.Numerics;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>A node of a car's path.</summary>
public interface ITarget
{
    /// <summary>Where that car drives to here. Asked again whenever the place may have changed.</summary>
    Vector3 GetPosition(MovementId movementId);

    /// <summary>Lets the car in and counts it as the node's user: not a question, but taking the gate.</summary>
    bool TryEnter(MovementId movementId);

    void OnTargetReached(MovementId movementId);

    /// <summary>The car leaves the node for another move.</summary>
    void OnMovementCancelled(MovementId movementId);

    /// <summary>The node to use when the path is driven backwards.</summary>
    ITarget Reverse();

    TargetType TargetType { get; }
}

/// <summary>A node that a standing or passing car can hold.</summary>
public interface IBlockerTarget
{
    bool IsBlocked();
}

public enum TargetType
{
    PathProperties = 0,
    StackItemsRelocationRoad = 1,
    StackSpaceEnterMovementUndoRoad = 2,
    StackSpaceEnterMovementRoad = 3,
    StackSpaceCrossMovementRoad = 4,
    StackLandingRoad = 5,
    StackLandingUndoRoad = 6,
    SuperUndoItemsRelocationRoad = 7,
    SuperUndoSpaceEnterMovementRoad = 8,
    SuperUndoSpaceCrossMovementRoad = 9,
    SuperUndoLandingRoad = 10,
    SuperUndoLandingUndoRoad = 11,
    SuperUndoEjectRoad = 12,
    SuperUndoEjectUndoRoad = 13,
    UndoFinishRoadBoard = 14,
    UndoFinishRoadSuperUndo = 15,
    TunnelSpawnUndoRoad = 16,
    TunnelSpawnRoad = 17,
}
