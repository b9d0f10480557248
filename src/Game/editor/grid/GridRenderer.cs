using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>The lines between the cells of a drawn board; it also says which cell a touch meets. Stands at the world's origin.</summary>
public sealed class GridRenderer(EditorBoardPositionManager positions) : Component
{
    private readonly GameObject _lines = new("Lines");

    public int GridSizeX { get; init; } = EditorCellGrid.Columns;

    public int GridSizeY { get; init; } = EditorCellGrid.Rows;

    public Color GridColor { get; init; } = new(0.5f, 0.5f, 0.5f, 1);

    public float LineWidth { get; init; } = 0.04f;

    public int Order { get; init; }

    private float CellSize => positions.CellSize;

    private Vector2 Offset
    {
        get
        {
            var first = positions.CalculateBottomLeftPosition(GridSizeX, GridSizeY);
            return new Vector2(first.X, first.Y) - new Vector2(CellSize / 2);
        }
    }

    public void Show() => _lines.SetActive(true);

    /// <summary>Only the lines; touches still count while the object is active.</summary>
    public void Hide() => _lines.SetActive(false);

    /// <summary>On a line it is the cell above or right of it.</summary>
    public BoardPosition GetBoardPosition(float x, float y)
    {
        var cell = (new Vector2(x, y) - Offset) / CellSize;
        return new BoardPosition((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y));
    }

    public Vector2 GetSnapPosition(float x, float y) =>
        Offset + (GetBoardPosition(x, y).ToVector2() + new Vector2(0.5f)) * CellSize;

    public bool IsValid(float x, float y)
    {
        var cell = GetBoardPosition(x, y);
        return Object.IsActiveInTree && cell is { x: >= 0, y: >= 0 } && cell.x < GridSizeX && cell.y < GridSizeY;
    }

    protected override void OnCreated()
    {
        var (offset, size) = (Offset, new Vector2(GridSizeX, GridSizeY) * CellSize);
        for (int i = 0; i <= GridSizeX; i++)
            Line(offset.X + i * CellSize, offset.Y + size.Y / 2, new Vector2(LineWidth, size.Y + LineWidth));
        for (int i = 0; i <= GridSizeY; i++)
            Line(offset.X + size.X / 2, offset.Y + i * CellSize, new Vector2(size.X + LineWidth, LineWidth));
        Object.Add(_lines);
    }

    private void Line(float x, float y, Vector2 size)
    {
        var line = Kit.Sliced("ui/white", size.X, size.Y);
        (line.SpriteRenderer.Color, line.SpriteRenderer.Order) = (GridColor, Order);
        _lines.Add(line.Object.At(x, y));
    }
}
