using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Knows where a board may lie and how large its cells are. The board is centred there.</summary>
public sealed class BoardPositionManager
{
    /// <summary>The lower left and upper right corner of the board's area; its depth is the board's.</summary>
    public Vector3 AreaMin { get; init; } = new(-4.21f, -2.18f, 0);

    public Vector3 AreaMax { get; init; } = new(4.21f, 5.82f, 0);

    public float CellWidth { get; init; } = 1;

    public float CellHeight { get; init; } = 1;

    /// <summary>The ground below the cells.</summary>
    public Vector3 BackgroundCenter { get; private set; }

    public Vector2 BackgroundSize { get; private set; }

    public float GetZPosition() => AreaMax.Z;

    public Vector3 CalculateBottomLeftPosition(int width, int height)
    {
        var middle = (AreaMin + AreaMax) / 2;
        return new Vector3(middle.X - CellWidth * (width - 1) / 2, middle.Y - CellHeight * (height - 1) / 2, GetZPosition());
    }

    public Vector3 CalculateWorldPosition(BoardPosition cellBoardPosition, Vector3 bottomLeftCellCenterPosition) =>
        bottomLeftCellCenterPosition + new Vector3(CellWidth * cellBoardPosition.x, CellHeight * cellBoardPosition.y, 0);

    public Vector3 CalculateGridCenter(Vector3 bottomLeftCellCenterPosition, int width, int height) =>
        bottomLeftCellCenterPosition + new Vector3(CellWidth * (width - 1) / 2, CellHeight * (height - 1) / 2, 0);

    /// <summary>Lays the ground below a grid, whatever board lay there before.</summary>
    public void SetGridBackgroundSize(Vector3 bottomLeftCellCenterPosition, int width, int height)
    {
        BackgroundSize = new Vector2(CellWidth * width, CellHeight * height);
        BackgroundCenter = CalculateGridCenter(bottomLeftCellCenterPosition, width, height);
    }

    /// <summary>The centre is given in cells from the start.</summary>
    public Vector3 CalculateElevatorCenter(Vector3 startPosition, Vector3 elevatorCenterPosition) =>
        startPosition + new Vector3(elevatorCenterPosition.X * CellWidth, elevatorCenterPosition.Y * CellHeight, 0);

    public Vector3 GetCellBottomLeftPosition(Vector3 cell) => cell + new Vector3(-CellWidth / 2, -CellHeight / 2, 0);

    public Vector3 GetCellTopLeftPosition(Vector3 cell) => cell + new Vector3(-CellWidth / 2, CellHeight / 2, 0);

    public Vector3 GetCellBottomRightPosition(Vector3 cell) => cell + new Vector3(CellWidth / 2, -CellHeight / 2, 0);

    public Vector3 GetCellTopRightPosition(Vector3 cell) => cell + new Vector3(CellWidth / 2, CellHeight / 2, 0);

    public Vector3 GetCellLeftPosition(Vector3 cell) => cell + new Vector3(-CellWidth / 2, 0, 0);

    public Vector3 GetCellRightPosition(Vector3 cell) => cell + new Vector3(CellWidth / 2, 0, 0);
}
