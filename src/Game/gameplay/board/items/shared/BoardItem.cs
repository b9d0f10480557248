using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The one way an item works. A subclass only names its kind; what it can do is put together by its template.</summary>
public abstract class BoardItem(BoardItemType type) : IBoardItem
{
    public const int RecycledId = -1;

    private List<IComponent> _components = [];

    public int Id { get; set; } = (int)type;

    public int InstanceId { get; set; } = RecycledId;

    public bool IsEnabled { get; set; }

    public event Action<IBoardItem>? OnRecycleEndEvent;

    public BoardItemView? BoardItemView { get; set; }

    public bool CanPreventLevelEnd { get; set; }

    /// <summary>Given by the factory that made the item.</summary>
    internal IDestroySystem? DestroySystem { get; set; }

    public void Initialize()
    {
        foreach (var component in _components)
            component.Initialize(this);
        BoardItemView?.Initialize(this);
    }

    /// <summary>The first component that is one, in the order in which they were added.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    public void AddComponent(IComponent component)
    {
        if (!_components.Contains(component))
            _components.Add(component);
    }

    public void SetComponents(List<IComponent> components) => _components = components;

    public List<IComponent> GetAllComponents() => _components;

    /// <summary>Removes the first component of exactly this class.</summary>
    public void RemoveComponent(Type type)
    {
        int index = _components.FindIndex(component => component.GetType() == type);
        if (index >= 0)
            RemoveComponent(index);
    }

    public void RemoveComponent(int index) => _components.RemoveAt(index);

    /// <summary>May come twice when a board ends.</summary>
    public void Recycle()
    {
        InstanceId = RecycledId;
        foreach (var component in _components)
            component.Dispose();
        BoardItemView?.Dispose();
        OnRecycleEndEvent?.Invoke(this);
    }

    public void Destroy() => DestroySystem?.Destroy(this);
}

public sealed class BasicCarBoardItem() : BoardItem(BoardItemType.BasicCar);

public sealed class WallBoardItem() : BoardItem(BoardItemType.Wall);

public sealed class EdgeWallBoardItem() : BoardItem(BoardItemType.EdgeWall);

public sealed class BarrierBoardItem() : BoardItem(BoardItemType.Barrier);
