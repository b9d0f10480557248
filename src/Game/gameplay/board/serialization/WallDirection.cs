namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>The sides and corners on which a wall meets another.</summary>
public enum WallDirection
{
    Up = 0,
    Down = 1,
    Left = 2,
    Right = 3,
    UpLeft = 4,
    UpRight = 5,
    DownLeft = 6,
    DownRight = 7,
}
