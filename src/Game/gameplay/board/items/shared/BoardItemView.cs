using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What an item looks like on the board.</summary>
public abstract class BoardItemView : Component, IDisposable
{
    public abstract int Id { get; set; }

    /// <summary>What a finger can hit of it; none for items that can't be tapped.</summary>
    public BoardItemCollider? BoardItemCollider { get; set; }

    public abstract void Initialize(IBoardItem boardItem);

    public abstract void Dispose();

    public void Deactivate(IBoardItem boardItem)
    {
        NLogger.Log($"Tunnel Recycle BoardItem {boardItem.InstanceId} Type:{boardItem.GetComponent<BasicCarColorComponent>()?.GetCarType()}");
        Object.SetActive(false);
    }
}

/// <summary>A view that is there while its item is.</summary>
public abstract class PlainBoardItemView(BoardItemType type) : BoardItemView
{
    public override int Id { get; set; } = (int)type;

    public override void Initialize(IBoardItem boardItem) => Object.SetActive(true);

    public override void Dispose() => Object.SetActive(false);
}
