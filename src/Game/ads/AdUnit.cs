using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Keeps one ad of its format loaded, and asks ever less often while there is none.</summary>
public class AdUnit(IAdNetwork network, AdFormat format, CustomUpdater customUpdater)
{
    private const int MostDoublings = 6;

    private int _retryAttempt;

    /// <summary>Raised each time an ad is ready.</summary>
    public event Action? Loaded;

    public bool IsReady { get; private set; }

    public void Load() => LoadAsync().Forget();

    /// <summary>An ad that was not ready has failed.</summary>
    public async Task<AdEnd> Show(AdRequestSource source)
    {
        if (!IsReady)
            return AdEnd.Failed;
        IsReady = false;
        EventSender.Instance.SendAdShowStartedEvent(source);
        var end = await Answer(network.Show(format), AdEnd.Failed);
        Load();
        if (end == AdEnd.Failed)
            EventSender.Instance.SendAdShowFailEvent(source);
        else
            EventSender.Instance.SendAdShownEvent(source);
        return end;
    }

    private async Task LoadAsync()
    {
        if (await Answer(network.Load(format), false))
        {
            _retryAttempt = 0;
            IsReady = true;
            Loaded?.Invoke();
            return;
        }

        _retryAttempt++;
        customUpdater.AddDelayedAction(Load, 1 << Math.Min(MostDoublings, _retryAttempt));
    }

    /// <summary>Whatever goes wrong at the network is its own affair: the game goes on without an ad.</summary>
    private static async Task<T> Answer<T>(Task<T> request, T otherwise)
    {
        try
        {
            return await request;
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogException(e);
            return otherwise;
        }
    }
}
