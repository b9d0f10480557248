using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Stands beyond the surrounding walls and carries the wall that reaches to the screen's edge.</summary>
public sealed class EdgeCell(BoardPosition boardPosition)
{
    public BoardPosition BoardPosition { get; } = boardPosition;

    public Vector3 WorldPosition { get; set; }

    public IBoardItem? BoardItem { get; set; }

    public void Dispose()
    {
        BoardItem?.Destroy();
        BoardItem = null;
    }
}
