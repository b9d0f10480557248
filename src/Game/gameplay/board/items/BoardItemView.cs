using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What an item looks like on the board.</summary>
public abstract class BoardItemView : Component, IDisposable
{
    public abstract int Id { get; set; }

    public abstract void Initialize(IBoardItem boardItem);

    public abstract void Dispose();
}
