using Modules.Contexts.GamePlay.Levels;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>The one kind of item there is; a subclass only gives its kind a name.</summary>
public class BoardItem(IDestroySystem destroySystem) : IBoardItem
{
    public const int RecycledId = -1;

    private readonly List<IComponent> _components = [];

    public int Id { get; set; }

    public int InstanceId { get; set; } = RecycledId;

    public bool IsEnabled { get; set; }

    public event Action<IBoardItem>? OnRecycleEndEvent;

    public BoardItemView? BoardItemView { get; set; }

    public bool CanPreventLevelEnd { get; set; }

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

    /// <summary>Removes the first component of exactly this class.</summary>
    public void RemoveComponent(Type type)
    {
        int index = _components.FindIndex(component => component.GetType() == type);
        if (index >= 0)
            _components.RemoveAt(index);
    }

    public void Recycle()
    {
        InstanceId = RecycledId;
        foreach (var component in _components)
            component.Dispose();
        BoardItemView?.Dispose();
        OnRecycleEndEvent?.Invoke(this);
    }

    public void Destroy() => destroySystem.Destroy(this);
}
