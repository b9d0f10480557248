namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Anything that stands on a board. What it can do lives in its components.</summary>
public interface IBoardItem
{
    /// <summary>The item's kind, a BoardItemType.</summary>
    int Id { get; set; }

    /// <summary>Unique among the items on the board; -1 once recycled.</summary>
    int InstanceId { get; set; }

    /// <summary>Whether it may be tapped.</summary>
    bool IsEnabled { get; set; }

    event Action<IBoardItem>? OnRecycleEndEvent;

    void Initialize();

    BoardItemView? BoardItemView { get; set; }

    /// <summary>The board cannot be won while such an item is on it.</summary>
    bool CanPreventLevelEnd { get; set; }

    T? GetComponent<T>() where T : class;

    void AddComponent(IComponent component);

    void Recycle();

    void Destroy();

    void RemoveComponent(Type type);
}

/// <summary>One behaviour of a board item.</summary>
public interface IComponent : IDisposable
{
    /// <summary>The item is about to be used, for the first time or again.</summary>
    void Initialize(IBoardItem boardItem)
    {
    }

    void IDisposable.Dispose()
    {
    }
}
