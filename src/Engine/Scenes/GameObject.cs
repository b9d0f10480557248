using System.Numerics;

namespace Engine.Scenes;

/// <summary>
/// A node of the tree that makes up a scene. Templates are functions that build a loose tree of these; it comes to life when it is
/// added to a scene or to an object that already lives there.
/// </summary>
public sealed class GameObject
{
    private readonly List<GameObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _isActive = true;

    public GameObject(string name = "")
    {
        Name = name;
        Transform = new Transform(this);
    }

    public string Name { get; set; }

    public Transform Transform { get; }

    public GameObject? Parent { get; private set; }

    public IReadOnlyList<GameObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The same children; walking the list itself allocates nothing.</summary>
    internal List<GameObject> ChildList => _children;

    internal List<Component> ComponentList => _components;

    /// <summary>The scene it stands in, or none while it is loose or destroyed.</summary>
    public Scene? Scene { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Its own switch, whatever its parents say.</summary>
    public bool IsActive
    {
        get => _isActive;
        set => SetActive(value);
    }

    public bool IsActiveInTree => _isActive && (Parent is null || Parent.IsActiveInTree);

    public bool IsActiveInScene => Scene is { IsLive: true } && IsActiveInTree;

    public void SetActive(bool isActive)
    {
        if (_isActive == isActive || IsDestroyed)
            return;
        bool parentsLive = Parent?.IsActiveInScene ?? Scene is { IsLive: true };
        _isActive = isActive;
        if (!parentsLive)
            return;
        Scene!.Touch();
        if (isActive)
            Life.Begin(this);
        else
            Life.Pause(this);
    }

    /// <summary>Adds a component and answers the object, so that a template reads like the tree that it builds.</summary>
    public GameObject With(Component component)
    {
        Add(component);
        return this;
    }

    /// <summary>
    /// Adds a component whose fields are already set, and answers it. One that already stands on a loose object of its own brings that
    /// object along, as a child.
    /// </summary>
    public T Add<T>(T component)
        where T : Component
    {
        if (component.Object is { Parent: null, Scene: null, IsDestroyed: false } own && own != this)
        {
            own.SetParent(this, keepWorldPlace: false);
            return component;
        }

        if (component.Object is not null)
            throw new InvalidOperationException($"{typeof(T).Name} is already on \"{component.Object.Name}\". (Add answers the component, With the object.)");
        component.Object = this;
        _components.Add(component);
        Scene?.Touch();
        if (IsDestroyed)
            Life.End(component);
        else if (IsActiveInScene)
            Life.Begin(component);
        return component;
    }

    /// <summary>Ends one component; the object and the others stay.</summary>
    public void Remove(Component component)
    {
        if (!_components.Remove(component))
            return;
        Scene?.Touch();
        Life.End(component);
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Adds children that keep their local place.</summary>
    public GameObject Add(params ReadOnlySpan<GameObject> children)
    {
        foreach (var child in children)
            child.SetParent(this, keepWorldPlace: false);
        return this;
    }

    public GameObject At(float x, float y, float z = 0)
    {
        Transform.LocalPosition = new Vector3(x, y, z);
        return this;
    }

    public GameObject Scaled(float scale)
    {
        Transform.LocalScale = new Vector3(scale);
        return this;
    }

    /// <summary>Without a parent it becomes a root of its scene; with one that is destroyed already it ends too.</summary>
    public void SetParent(GameObject? parent, bool keepWorldPlace = true)
    {
        if (IsDestroyed || parent == Parent)
            return;
        if (parent is { IsDestroyed: true })
        {
            Destroy(); // else its endless motion would go on unseen for ever
            return;
        }

        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"\"{Name}\" can't stand below itself.");

        var (position, rotation, scale) = keepWorldPlace ? (Transform.Position, Transform.Rotation, Transform.Scale) : default;
        bool wasLive = IsActiveInScene;
        var scene = parent is null ? Scene : parent.Scene;

        Leave();
        Parent = parent;
        if (parent is null)
        {
            scene?.AddRoot(this);
        }
        else
        {
            parent._children.Add(this);
            scene?.Touch();
        }

        if (keepWorldPlace)
        {
            Transform.Position = position;
            Transform.Rotation = rotation;
            var above = parent?.Transform.Scale ?? Vector3.One;
            Transform.LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        }

        Transform.Touch();
        SetScene(scene);
        bool isLive = IsActiveInScene;
        if (isLive && !wasLive)
            Life.Begin(this);
        else if (wasLive && !isLive)
            Life.Pause(this);

        static float Ratio(float own, float above) => above == 0 ? own : own / above;
    }

    public void SetSiblingIndex(int index)
    {
        if (Parent is null)
            return;
        Parent._children.Remove(this);
        Parent._children.Insert(Math.Clamp(index, 0, Parent._children.Count), this);
        Scene?.Touch();
    }

    /// <summary>The first such component or interface on this object, or none.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>The first one on this object or below it, in tree order.</summary>
    public T? GetBelow<T>(bool includeInactive = false)
        where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
            if ((includeInactive || child._isActive) && child.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The first one on this object or above it.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    public List<T> GetAllBelow<T>(bool includeInactive = false)
        where T : class
    {
        List<T> found = [];
        GetAllBelow(found, includeInactive);
        return found;
    }

    /// <summary>All on this object and below it, in tree order, appended to a list of the caller's.</summary>
    public void GetAllBelow<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        foreach (var component in _components)
            if (component is T match)
                found.Add(match);
        foreach (var child in _children)
            if (includeInactive || child._isActive)
                child.GetAllBelow(found, includeInactive);
    }

    /// <summary>The first object of that name below this one, in tree order, or none.</summary>
    public GameObject? Find(string name)
    {
        foreach (var child in _children)
            if (child.Name == name)
                return child;
            else if (child.Find(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Ends it and everything below it at once, with the tweens that move them.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        if (IsActiveInScene)
            Life.Pause(this);
        if (IsDestroyed)
            return; // by one of its own hooks
        Life.End(this);
        Leave();
        Parent = null;
        SetScene(null);
    }

    private void Leave()
    {
        if (Parent is null)
        {
            Scene?.RemoveRoot(this);
            return;
        }

        Parent._children.Remove(this);
        Scene?.Touch();
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    internal void SetScene(Scene? scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        foreach (var child in _children)
            child.SetScene(scene);
    }
}
