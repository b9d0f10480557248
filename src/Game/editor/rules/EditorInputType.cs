namespace Modules.LevelEditor;

/// <summary>The tool in hand.</summary>
public enum EditorInputType
{
    None = 0,
    DrawBoardItem = 1,
    DrawBasicCar = 2,
    RemoveBoardItem = 3,
    DrawQuestionMark = 4,
    DrawTunnel = 5,
    DrawWall = 6,
    OpenDetailsForBoardItem = 7,
    OpenDetailsForOverBoardItem = 8,
    DrawElevator = 9,
    DrawCrossroad = 10,
}

/// <summary>What the details grid shows.</summary>
public enum DetailsType
{
    None = 0,
    Tunnel = 1,
    Elevator = 2,
}

public enum ElevatorLayerDirection
{
    Next = 0,
    Previous = 1,
}
