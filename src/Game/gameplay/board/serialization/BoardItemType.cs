namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>What stands in a cell. Level files have the numbers.</summary>
public enum BoardItemType
{
    BasicCar = 0,
    Wall = 1,
    QuestionMark = 2,
    Tunnel = 3,
    Elevator = 4,
    Barrier = 5,
    Crossroad = 6,
    TunnelCurtain = 7,
    MagnetMockBoardItem = 98,
    EdgeWall = 99,
}
