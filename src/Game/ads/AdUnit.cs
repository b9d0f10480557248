using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Attribution;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>Keeps one ad of its format loaded, asks ever less often while there is none, and reports what becomes of it.</summary>
public sealed class AdUnit
{
    private const int MostDoublings = 6;

    private readonly IAdNetwork _network;
    private readonly AdFormat _format;
    private readonly CustomUpdater _customUpdater;
    private readonly IAttribution _attribution;

    private AdRequestSource _source;
    private int _retryAttempt;
    private int _loadedCount;
    private int _paidCount;

    public AdUnit(IAdNetwork network, AdFormat format, CustomUpdater customUpdater, IAttribution attribution)
    {
        (_network, _format, _customUpdater, _attribution) = (network, format, customUpdater, attribution);
        network.Paid += Heard(ReportRevenue);
        network.Clicked += Heard(() => EventSender.Instance.SendAdClickedEvent(Info, _source));
        network.Reviewed += (of, id) => Heard(() => EventSender.Instance.SendAdReviewCreativeIdEvent(Info, id))(of);
    }

    /// <summary>Raised each time an ad is ready.</summary>
    public event Action? Loaded;

    public bool IsReady { get; private set; }

    public AdInfo? Info => _network.GetInfo(_format);

    public void Load() => LoadAsync().Forget();

    /// <summary>An ad that was not ready has failed.</summary>
    public async Task<AdEnd> Show(AdRequestSource source)
    {
        if (!IsReady)
            return AdEnd.Failed;
        IsReady = false;
        _source = source;
        var shown = Info;
        Guard.Run(() => EventSender.Instance.SendAdShowStartedEvent(shown, source));
        var end = await Answer(_network.Show(_format), AdEnd.Failed);
        Load();
        Guard.Run(() =>
        {
            if (end == AdEnd.Failed)
                EventSender.Instance.SendAdShowFailEvent(shown, source);
            else
                EventSender.Instance.SendAdShownEvent(shown, source);
        });
        return end;
    }

    private async Task LoadAsync()
    {
        if (await Answer(_network.Load(_format), false))
        {
            _retryAttempt = 0;
            _loadedCount++;
            IsReady = true;
            Guard.Run(() => EventSender.Instance.SendUserCmp(Info, _loadedCount));
            Loaded?.Invoke();
            return;
        }

        _retryAttempt++;
        _customUpdater.AddDelayedAction(Load, 1 << Math.Min(MostDoublings, _retryAttempt));
    }

    private void ReportRevenue()
    {
        bool isRewarded = _format == AdFormat.Rewarded;
        _paidCount++;
        _attribution.TrackEvent(isRewarded ? AdjustConfig.RewardedToken : AdjustConfig.InterstitialToken);
        if (Info is { } ad)
            _attribution.TrackAdRevenue("applovin_max_sdk", ad);
        EventSender.Instance.SendAdImpression(Info, _source, isRewarded ? _loadedCount : _paidCount);
        EventSender.Instance.SendAdRevenue(Info, _source);
    }

    /// <summary>News of this format. A report that fails is no reason to disturb the ad.</summary>
    private Action<AdFormat> Heard(Action report) => of =>
    {
        if (of == _format)
            Guard.Run(report);
    };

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
