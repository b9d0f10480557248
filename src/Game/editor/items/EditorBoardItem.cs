using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.LevelEditor;

/// <summary>
/// A board item that only holds what the level file says, and shows it. What a subclass is, is all there is to it; the rest is put together
/// by its template.
/// </summary>
public abstract class EditorBoardItem(BoardItemType type) : BoardItem(type);

public sealed class EditorBasicCarBoardItem() : EditorBoardItem(BoardItemType.BasicCar);

public sealed class EditorWallBoardItem() : EditorBoardItem(BoardItemType.Wall);

public sealed class EditorQuestionMarkBoardItem() : EditorBoardItem(BoardItemType.QuestionMark);

public sealed class EditorTunnelBoardItem() : EditorBoardItem(BoardItemType.Tunnel);

public sealed class EditorCrossroadBoardItem() : EditorBoardItem(BoardItemType.Crossroad);

/// <summary>One cell of an elevator.</summary>
public sealed class EditorElevatorBoardItem() : EditorBoardItem(BoardItemType.Elevator);

/// <summary>No tool draws one. It stands for whatever is kept as the file has it.</summary>
public sealed class EditorBarrierBoardItem() : EditorBoardItem(BoardItemType.Barrier);

/// <summary>A template: makes an item with its view and the parts of its kind.</summary>
public sealed class EditorBoardItemMono(Func<EditorBoardItem> create) : BoardItemMono
{
    public override IBoardItem GetBoardItem() => create();
}

/// <summary>Nothing drives and nobody counts here: what is taken off the board goes back to its pool.</summary>
internal sealed class EditorDestroySystem : IDestroySystem
{
    public void Destroy(IBoardItem boardItem)
    {
        if (boardItem.InstanceId != BoardItem.RecycledId)
            boardItem.Recycle();
    }

    public void Destroy(List<IBoardItem> boardItems) => boardItems.ForEach(Destroy);

    public List<IBoardItem> GetBoardItems() => [];
}
