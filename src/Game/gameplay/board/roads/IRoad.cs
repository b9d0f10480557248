using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>A node that knows the next one on the way to the holder.</summary>
public interface IRoad : ITarget
{
    /// <summary>None at the end of the chain.</summary>
    IRoad? GetNextRoad();

    /// <summary>A placeholder left the road's cell: whoever feeds the cell may go on.</summary>
    void OnItemExitFromRoad();
}

/// <summary>The way the flood from the exit row stepped into a cell. The car drives the opposite way.</summary>
public enum Direction
{
    None = 0,
    Up = 1,
    Down = 2,
    Left = 3,
    Right = 4,
}
