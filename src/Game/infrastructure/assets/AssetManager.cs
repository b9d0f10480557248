using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;

namespace Modules.Infrastructure;

/// <summary>
/// Loads big templates by name, ahead of use and the urgent ones first, and keeps their instances for reuse. The first instance is made
/// while it loads, and its pictures get ready on another core. Names are compared in lower case. One that doesn't exist is reported
/// once; whoever waits for it goes on without it.
/// </summary>
public sealed class AssetManager : Component
{
    private const int LowestPriority = 10000000;

    private sealed class ResourcesLoadRequest(string id, int priority)
    {
        public readonly string Id = id;
        public readonly int Priority = priority;
        public bool IsOver;
        public Func<GameObject>? Template;
    }

    private readonly List<ResourcesLoadRequest> _loadRequestsById = [];
    private readonly Dictionary<string, Queue<GameObject>> _instantiatedObjectPool = [];

    /// <summary>Finds a template by its name in lower case; null when there is none.</summary>
    public required Func<string, Func<GameObject>?> FindTemplate { get; init; }

    public void Initialize()
    {
        _loadRequestsById.Clear();
        _instantiatedObjectPool.Clear();
    }

    /// <param name="priority">Smaller numbers load first.</param>
    /// <param name="immediate">Ready when this returns, at the cost of a longer frame.</param>
    public void RequestLoad(string id, int priority, bool immediate = false)
    {
        id = id.ToLowerInvariant();
        if (IsLoadRequested(id))
            return;
        var request = new ResourcesLoadRequest(id, priority);
        int place = _loadRequestsById.FindIndex(other => other.Priority > priority);
        _loadRequestsById.Insert(place < 0 ? _loadRequestsById.Count : place, request);
        if (immediate)
            Load(request);
        else
            LoadAsync(request).Forget();
    }

    public bool IsLoadRequested(string id) => Find(id) is not null;

    public bool IsLoaded(string id) => Find(id.ToLowerInvariant()) is { Template: not null };

    /// <summary>Ends when the template is loaded or turned out not to exist.</summary>
    public async Task AwaitLoad(string id)
    {
        id = id.ToLowerInvariant();
        RequestLoad(id, LowestPriority);
        var request = Find(id)!;
        while (!request.IsOver)
            await World.Current.Time.NextFrame();
    }

    /// <summary>A parked or a new instance, active; none while the template is not loaded.</summary>
    public GameObject? Instantiate(string id)
    {
        id = id.ToLowerInvariant();
        if (Find(id) is not { Template: { } template })
            return null;
        var instance = TakeParked(id);
        if (instance is null)
            instance = template();
        var scenes = World.Current.Scenes;
        if (instance.Scene is null)
            (scenes.ActiveScene ?? scenes.Lasting).Add(instance);
        instance.SetActive(true);
        return instance;
    }

    public void Recycle(string id, GameObject instance)
    {
        Park(id.ToLowerInvariant(), instance);
        instance.SetParent(null);
        instance.SetActive(false);
    }

    /// <summary>Everything ships with the game.</summary>
    public bool IsDownloaded(string id) => true;

    public void RequestDownload(string id, int priority)
    {
    }

    public Task WaitForInitializationAsync() => Task.CompletedTask;

    private GameObject? TakeParked(string id)
    {
        if (_instantiatedObjectPool.TryGetValue(id, out var parked))
            while (parked.TryDequeue(out var instance))
                if (!instance.IsDestroyed) // it may have gone with its scene
                    return instance;
        return null;
    }

    private ResourcesLoadRequest? Find(string id)
    {
        foreach (var request in _loadRequestsById)
            if (request.Id == id)
                return request;
        return null;
    }

    private void Park(string id, GameObject instance)
    {
        if (!_instantiatedObjectPool.TryGetValue(id, out var parked))
            _instantiatedObjectPool.Add(id, parked = []);
        parked.Enqueue(instance);
    }

    private async Task LoadAsync(ResourcesLoadRequest request)
    {
        await World.Current.Time.NextFrame();
        try
        {
            if (FindTemplate(request.Id) is { } template)
            {
                var first = template();
                await World.Current.Backstage.Prepare(first);
                Park(request.Id, first);
                request.Template = template;
            }
        }
        finally
        {
            request.IsOver = true; // also after an error: somebody may be waiting
        }

        ReportMissing(request);
    }

    private void Load(ResourcesLoadRequest request)
    {
        try
        {
            request.Template = FindTemplate(request.Id);
        }
        finally
        {
            request.IsOver = true; // also after an error: somebody may be waiting
        }

        ReportMissing(request);
    }

    private static void ReportMissing(ResourcesLoadRequest request)
    {
        if (request.Template is null)
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                new HandledException($"AssetManager Load There is no template \"{request.Id}\".", "AssetManager"));
    }
}
