using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Draws the ground and the walls of one board, and moves them when boards slide.</summary>
public sealed class WallRenderABTestHandler(GameObject parent) : IDisposable
{
    private const int Margin = 8;

    private CellGrid _cellGrid = null!;
    private GameObject? _ground;

    public void Initialize(CellGrid cellGrid) => _cellGrid = cellGrid;

    public void RenderWalls()
    {
        int width = _cellGrid.Width;
        int height = _cellGrid.Height;
        var outline = new BoardOutline(-Margin, -1, width + Margin - 1, height, IsOpen);
        _ground = BoardGround.New(outline, new Vector2(-Margin + 2, -0.5f), new Vector2(width + Margin - 3, height + 3));
        parent.Add(_ground);
        _ground.Transform.Position = _cellGrid.Cells[0, 0].WorldPosition;
    }

    public void UptadeWallPosition(Vector3 step)
    {
        if (_ground is not null)
            _ground.Transform.Position += step;
    }

    public void Dispose()
    {
        _ground?.Destroy();
        _ground = null;
    }

    private bool IsOpen(int x, int y) => y < 0 || _cellGrid.GetAtPosition(x, y) is { } cell && cell.BoardItem is not WallBoardItem;
}
