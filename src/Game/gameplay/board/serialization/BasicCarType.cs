namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>A car's colour. Black is a colour not chosen yet.</summary>
public enum BasicCarType
{
    Black = -1,
    Red = 0,
    Blue = 1,
    Yellow = 2,
    Green = 3,
    Purple = 4,
    Orange = 5,
    Pink = 6,
    DarkBlue = 7,
    Turquoise = 8,
    Plum = 9,
}
