namespace Modules.Infrastructure;

/// <summary>The moments that the player may feel.</summary>
public enum VibrationType
{
    None = 0,
    ButtonClick = 1,
    BottleSelect = 2,
    BottleFillStart = 3,
    BottleFillEnd = 4,
    BottleDeselect = 5,
    LevelWin = 6,
    LevelLose = 7,
    LevelStart = 8,
    RewardSitToPosition = 9,
    CauldronSmoke = 10,
    CauldronBottleWaterFallComplete = 11,
    CurtainReveal = 12,
    BlockerBreak = 13,
    OnSitOnStack = 14,
    OnMatch = 15,
    OnQuestionMarkBroken = 16,
    OnCarSpawnFromTunnel = 17,
    CollectableCar = 18,
    ElevatorSpawn = 19,
    NonCollectableCar = 20,
    MagnetMatch = 21,
    Shuffle = 22,
    SuperUndo = 23,
    Undo = 24,
    OnPreMatch = 25,
}
