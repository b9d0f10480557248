using Engine.Hosting;

namespace Engine.Scenes;

public enum LoadMode
{
    /// <summary>Replaces all loaded scenes.</summary>
    Single,

    /// <summary>On top of the loaded scenes.</summary>
    Additive,
}

/// <summary>The loaded scenes, one of which is active: loose objects that somebody adds without a parent go there.</summary>
public sealed class SceneManager
{
    private readonly Dictionary<string, Action<Scene>> _builders = [];
    private readonly List<Scene> _loaded = [];
    private bool _hasBegun;

    public SceneManager() => Lasting.GoLive();

    /// <summary>Raised once, right before the first scene is built.</summary>
    public event Action? BeforeFirstScene;

    public IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>Never unloaded: home of the objects that outlive scene changes.</summary>
    public Scene Lasting { get; } = new("Lasting");

    public Scene? ActiveScene { get; set; }

    internal Hooks Hooks { get; } = new();

    /// <summary>Tells how a scene is built: the function adds its roots.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    public Scene? Find(string name) => _loaded.Find(scene => scene.Name == name);

    public Scene Load(string name, LoadMode mode = LoadMode.Single)
    {
        if (!_builders.TryGetValue(name, out var build))
            throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
        if (!_hasBegun)
        {
            _hasBegun = true;
            BeforeFirstScene?.Invoke();
        }

        if (mode == LoadMode.Single)
            for (int i = _loaded.Count - 1; i >= 0; i--)
                Unload(_loaded[i]);
        var scene = new Scene(name);
        build(scene);
        _loaded.Add(scene);
        ActiveScene ??= scene;
        scene.GoLive();
        return scene;
    }

    /// <summary>Loads at the beginning of the next frame, so that the caller's frame ends in time.</summary>
    public async Task<Scene> LoadAsync(string name, LoadMode mode = LoadMode.Single)
    {
        if (!_builders.ContainsKey(name))
            throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
        await World.Current.Time.NextFrame();
        return Load(name, mode);
    }

    public async Task UnloadAsync(string name)
    {
        var scene = Find(name) ?? throw new ArgumentException($"The scene \"{name}\" is not loaded.", nameof(name));
        await World.Current.Time.NextFrame();
        Unload(scene);
    }

    /// <summary>The end of the game: everything is destroyed, also what outlives scene changes.</summary>
    internal void UnloadAll()
    {
        for (int i = _loaded.Count - 1; i >= 0; i--)
            Unload(_loaded[i]);
        Lasting.End();
    }

    private void Unload(Scene scene)
    {
        if (!_loaded.Remove(scene))
            return;
        scene.End();
        if (ActiveScene == scene)
            ActiveScene = _loaded.Count > 0 ? _loaded[0] : null;
    }
}
