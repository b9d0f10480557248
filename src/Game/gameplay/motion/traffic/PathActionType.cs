namespace Modules.Contexts.GamePlay.Motion;

/// <summary>What kind of move a car drives.</summary>
public enum PathActionType
{
    Null = 0,
    BoardToStack = 1,
    SuperUndoToStack = 2,
    StackToSuperUndo = 3,
    BoardToBoardUndo = 4,
    StackToBoardUndo = 5,
    UndoOnSuperUndo = 6,
    SuperUndoRelocation = 7,
    StackRelocation = 8,
    TunnelSpawn = 9,
    TunnelUndoSpawn = 10,
    MagnetCall = 11,
    ShuffleCall = 12,
    OnMatchCall = 13,
}

public enum VelocityState
{
    Accelerate = 0,
    Decelerate = 1,
    StackVelocity = 2,
    SuperUndoVelocity = 3,
    RotationVelocity = 4,
    BackwardsVelocity = 5,
    TunnelSpawnVelocity = 6,
}
