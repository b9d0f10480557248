using System.Numerics;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>One square of the board: the item in it, the item over it, its neighbours, its road node and its lock.</summary>
public sealed partial class Cell : IUndoableCell
{
    private readonly BoardServices _services;

    public Cell(BoardPosition boardPosition, BoardServices services)
    {
        BoardPosition = boardPosition;
        _services = services;
        PathProperties = new PathProperties(this, services);
        services.Updater.AddFrameUpdate(PathProperties);
    }

    public BoardPosition BoardPosition { get; }

    public Vector3 WorldPosition { get; set; }

    public IBoardItem? BoardItem { get; set; }

    /// <summary>Lies over the cell without holding it.</summary>
    public IBoardItem? OverBoardItem { get; private set; }

    public GridItem Up { get; } = new();

    public GridItem Down { get; } = new();

    public GridItem Left { get; } = new();

    public GridItem Right { get; } = new();

    public GridItem UpLeft { get; } = new();

    public GridItem DownLeft { get; } = new();

    public GridItem UpRight { get; } = new();

    public GridItem DownRight { get; } = new();

    public PathProperties PathProperties { get; }

    /// <summary>Held by the item in the cell and by whoever else keeps the cell for himself. No road leads through a held cell.</summary>
    public CellLocker OcuppyLocker { get; } = new();

    /// <summary>Raised when the cell's item leaves; spawners that feed the cell listen.</summary>
    public CellSequentialEvent OnBoardItemRemoved { get; } = new();

    /// <summary>Raised with the item that stands in the cell when an undone car needs the place.</summary>
    public event Action<IBoardItem>? OnBoardItemUndo;

    public bool IsBlockedByCurtain { get; set; }

    /// <summary>The key of the curtain over the cell is on its way: what happens beside the cell counts already.</summary>
    public bool IsCurtainOpening { get; set; }

    /// <summary>A cell beside it was emptied: a box that a lift is about to bring here comes up open.</summary>
    public bool IsTriggered { get; set; }

    private bool IsBehindCurtain => IsBlockedByCurtain && !IsCurtainOpening;

    public Vector3 GetWorldPosition() => WorldPosition;

    public void OnBoardItemSpawn(IBoardItem boardItem)
    {
        BoardItem = boardItem;
        OcuppyLocker.Lock(boardItem);
    }

    public void OnOverBoardItemSpawn(IBoardItem boardItem) => OverBoardItem = boardItem;

    public void Undo(IBoardItem boardItem)
    {
        if (BoardItem is { } displaced)
        {
            OnBoardItemUndo?.Invoke(displaced);
            OcuppyLocker.UnLock(displaced); // nobody takes a placeholder back
        }

        OnBoardItemSpawn(boardItem);
    }

    public void RecycleBoardItem()
    {
        var boardItem = BoardItem;
        ReleaseBoardItem();
        boardItem?.Destroy();
    }

    public void RecycleOverBoardItem()
    {
        var boardItem = OverBoardItem;
        OverBoardItem = null;
        boardItem?.Destroy();
    }

    public void Dispose()
    {
        IsBlockedByCurtain = IsCurtainOpening = false;
        RecycleOverBoardItem();
        RecycleBoardItem();
        OcuppyLocker.Dispose();
        OnBoardItemRemoved.Dispose();
        _services.Updater.RemoveFrameUpdate(PathProperties);
    }

    public override string ToString() => $"{BoardPosition}: {(BoardItem is null ? "empty" : $"item {BoardItem.Id}")}";

    /// <summary>Empties the cell and tells nobody.</summary>
    public void ReleaseBoardItem()
    {
        if (BoardItem is not null)
            OcuppyLocker.UnLock(BoardItem);
        BoardItem = null;
    }
}
