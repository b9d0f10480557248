namespace Engine.Scenes;

/// <summary>A tree of objects that is loaded and unloaded as a whole.</summary>
public sealed class Scene(string name)
{
    private readonly List<GameObject> _roots = [];

    public string Name { get; } = name;

    public IReadOnlyList<GameObject> Roots => _roots;

    /// <summary>False while the scene is being built: its objects come to life together, at the end.</summary>
    public bool IsLive { get; private set; }

    /// <summary>Grows whenever something comes, goes, or is switched on or off in it.</summary>
    internal int Version { get; private set; }

    /// <summary>Adds a loose tree, or moves one from another scene.</summary>
    public GameObject Add(GameObject root)
    {
        if (root.Scene == this && root.Parent is null)
            return root;
        if (root.Parent is not null)
            root.SetParent(null);
        bool wasLive = root.IsActiveInScene;
        root.Scene?.RemoveRoot(root);
        AddRoot(root);
        root.SetScene(this);
        bool isLive = root.IsActiveInScene;
        if (isLive && !wasLive)
            Life.Begin(root);
        else if (wasLive && !isLive)
            Life.Pause(root);
        return root;
    }

    internal void AddRoot(GameObject root)
    {
        _roots.Add(root);
        Touch();
    }

    internal void RemoveRoot(GameObject root)
    {
        _roots.Remove(root);
        Touch();
    }

    internal void Touch() => Version++;

    internal void GoLive()
    {
        IsLive = true;
        Life.Begin(this);
    }

    /// <summary>Services came first and end last: whoever takes their leave still finds them.</summary>
    internal void End()
    {
        while (_roots.Count > 0)
            (_roots.FindLast(static root => root.Get<ISceneInstaller>() is null) ?? _roots[^1]).Destroy();
        IsLive = false;
    }
}
