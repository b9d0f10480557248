using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The shape of one corner of a wall cell.</summary>
public enum WallCornerType
{
    /// <summary>An outer corner.</summary>
    Convex = 0,

    /// <summary>An inner corner.</summary>
    Concave = 1,

    /// <summary>The edge runs on horizontally.</summary>
    LinearX = 2,

    /// <summary>The edge runs on vertically.</summary>
    LinearY = 3,

    /// <summary>Buried in walls.</summary>
    Close = 4,
}

/// <summary>One side of a wall cell: an edge, or more wall.</summary>
public enum WallMiddleType
{
    Open = 0,
    Close = 1,
}

/// <summary>Classifies a wall cell by its neighbours. Whoever draws walls reads it here.</summary>
public sealed class WallDirectionSetterComponent : IComponent
{
    public WallCornerType BottomLeftCorner { get; private set; }

    public WallCornerType BottomRightCorner { get; private set; }

    public WallCornerType TopLeftCorner { get; private set; }

    public WallCornerType TopRightCorner { get; private set; }

    public WallMiddleType BottomMiddle { get; private set; }

    public WallMiddleType TopMiddle { get; private set; }

    public WallMiddleType LeftMiddle { get; private set; }

    public WallMiddleType RightMiddle { get; private set; }

    /// <param name="wallDirections">Where the wall has walls beside it.</param>
    public void SetWallDirection(IReadOnlySet<WallDirection> wallDirections)
    {
        TopMiddle = Side(WallDirection.Up);
        BottomMiddle = Side(WallDirection.Down);
        LeftMiddle = Side(WallDirection.Left);
        RightMiddle = Side(WallDirection.Right);
        TopLeftCorner = Corner(WallDirection.Left, WallDirection.Up, WallDirection.UpLeft);
        TopRightCorner = Corner(WallDirection.Right, WallDirection.Up, WallDirection.UpRight);
        BottomLeftCorner = Corner(WallDirection.Left, WallDirection.Down, WallDirection.DownLeft);
        BottomRightCorner = Corner(WallDirection.Right, WallDirection.Down, WallDirection.DownRight);

        WallMiddleType Side(WallDirection side) => wallDirections.Contains(side) ? WallMiddleType.Close : WallMiddleType.Open;

        WallCornerType Corner(WallDirection x, WallDirection y, WallDirection cross) =>
            GetCornerType(wallDirections.Contains(x), wallDirections.Contains(y), wallDirections.Contains(cross));
    }

    /// <summary>The diagonal neighbour counts only between two others.</summary>
    public static WallCornerType GetCornerType(bool isX, bool isY, bool isCross) => (isX, isY) switch
    {
        (true, true) => isCross ? WallCornerType.Close : WallCornerType.Concave,
        (false, true) => WallCornerType.LinearY,
        (true, false) => WallCornerType.LinearX,
        _ => WallCornerType.Convex,
    };
}
