using System.Numerics;
using Engine.Rendering;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Knows where the cells of a drawn board lie. It is centred in its area.</summary>
public sealed class EditorBoardPositionManager(Vector3 areaMin, Vector3 areaMax, float cellSize)
{
    public float CellSize => cellSize;

    /// <summary>The slabs below the board.</summary>
    public SpriteRenderer? CellBackground { get; init; }

    public float GetZPosition() => areaMax.Z;

    /// <summary>The middle of the lower left cell.</summary>
    public Vector3 CalculateBottomLeftPosition(int width, int height)
    {
        var free = areaMax - areaMin - new Vector3(width, height, 0) * cellSize;
        return new Vector3(areaMin.X + (free.X + cellSize) / 2, areaMin.Y + (free.Y + cellSize) / 2, GetZPosition());
    }

    public Vector3 CalculateWorldPosition(BoardPosition cellBoardPosition, Vector3 startPosition) =>
        startPosition + new Vector3(cellBoardPosition.ToVector2() * cellSize, 0);

    /// <summary>On a board of the usual size.</summary>
    public Vector3 PlaceOf(int x, int y) => CalculateWorldPosition(
        new BoardPosition(x, y), CalculateBottomLeftPosition(EditorCellGrid.Columns, EditorCellGrid.Rows));

    /// <summary>The middle of so many cells.</summary>
    public Vector3 GetCenterPoint(int width, int height, Vector3 startPoint) =>
        startPoint + new Vector3(width - 1, height - 1, 0) * cellSize / 2;

    /// <summary>Lays the ground below a board, whatever lay there before.</summary>
    public void SetCellBackgroundSize(Vector3 startPosition, int width, int height)
    {
        if (CellBackground is not { } ground)
            return;
        ground.Size = new Vector2(width, height);
        ground.Transform.LocalScale = new Vector3(cellSize, cellSize, 1);
        ground.Transform.Position = GetCenterPoint(width, height, startPosition) with { Z = ground.Transform.Position.Z };
    }
}
