using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>One square of a board that is being drawn: an item, and a piece of an elevator over it.</summary>
public sealed class EditorCell(BoardPosition position)
{
    public BoardPosition BoardPosition { get; } = position;

    public Vector3 WorldPosition { get; set; }

    public IBoardItem? BoardItem { get; private set; }

    public IBoardItem? OverBoardItem { get; private set; }

    public EditorCell? Up { get; set; }

    public EditorCell? Down { get; set; }

    public EditorCell? Left { get; set; }

    public EditorCell? Right { get; set; }

    public void OnBoardItemSpawn(IBoardItem boardItem) => BoardItem = boardItem;

    public void OnOverBoardItemSpawn(IBoardItem boardItem) => OverBoardItem = boardItem;

    /// <summary>Takes it out of the cell and leaves it as it is.</summary>
    public void RemoveBoardItem() => BoardItem = null;

    public Vector3 GetWorldPosition() => WorldPosition;

    public void RecycleBoardItem()
    {
        var item = BoardItem;
        BoardItem = null;
        item?.Destroy();
    }

    public void RecycleOverBoardItem()
    {
        var item = OverBoardItem;
        OverBoardItem = null;
        item?.Destroy();
    }

    public void Dispose()
    {
        RecycleBoardItem();
        RecycleOverBoardItem();
    }

    public override string ToString() => $"{BoardPosition}";
}
