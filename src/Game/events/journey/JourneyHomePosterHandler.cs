using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.Scenery;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>Keeps the chosen poster behind the home page, with all that moves in it.</summary>
public sealed class JourneyHomePosterHandler : Component
{
    private string _posterId = "";
    private GameObject? _poster;

    private static AssetManager Assets => ContextsContainer.Get<AssetManager>();

    public void SetPoster(string id)
    {
        _posterId = id;
        if (Assets.IsLoaded(id))
            Show(id);
        else
            ShowOnceLoaded(id).Forget();
    }

    protected override void OnCreated()
    {
        SignalBus.Get<SetPosterSignal>().Subscribe(SetPoster);
        SetPoster(ContextsContainer.Get<JourneyService>().GetSelectedPosterId());
        if (_poster is null)
            Put(Street.Create()); // home is open already
    }

    private async Task ShowOnceLoaded(string id)
    {
        await Assets.AwaitLoad(id);
        if (id == _posterId && !IsDestroyed)
            Show(id);
    }

    private void Show(string id)
    {
        if (Assets.Instantiate(id) is { } poster)
            Put(poster);
    }

    private void Put(GameObject poster)
    {
        _poster?.Destroy();
        _poster = poster;
        poster.SetParent(Object, keepWorldPlace: false);
        Object.GetAbove<WorldUIRoot>()?.Refit();
    }
}
