using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>
/// All that the game knows of ads: whether one may be shown, and showing it. Ask first, block touches around the show, and give the
/// reward only when <see cref="ShowRewarded"/> says so.
/// </summary>
public sealed class AdService(
    IAdNetwork network, CustomUpdater customUpdater, IPlayerService playerService, AdConfigService adConfigService, IClock clock)
{
    private AdUnit? _interstitial;
    private AdUnit? _rewarded;
    private DateTime _lastInterstitialShownTime;

    /// <summary>Which kinds of ads exist is decided here for the whole run.</summary>
    public async Task Initialize(bool hasUserConsent)
    {
        await network.Start(hasUserConsent);
        EventSender.Instance.SendAdServiceInitializedEvent();
        var config = GetAdConfigModel();
        if (config.IsInterEnabled)
        {
            _interstitial = new AdUnit(network, AdFormat.Interstitial, customUpdater);
            ResetLastInterstitialShownTime();
            _interstitial.Loaded += adConfigService.SendGetRequest;
            _interstitial.Load();
        }

        if (config.IsLifeRewardedEnabled || config.IsNew2xRewardedEnabled)
        {
            _rewarded = new AdUnit(network, AdFormat.Rewarded, customUpdater);
            _rewarded.Loaded += SignalBus.Get<OnRewardedAdReadySignal>().Invoke;
            _rewarded.Loaded += adConfigService.SendGetRequest;
            _rewarded.Load();
        }
    }

    public bool CanShowInterstitial() =>
        _interstitial is { IsReady: true }
        && GetAdConfigModel() is { IsInterEnabled: true } config
        && playerService.GetLevel() >= config.FirstLevelToShowInter
        && _lastInterstitialShownTime.AddSeconds(config.InterShowFrequencyInSeconds) < clock.UtcNow;

    public async Task ShowInterstitial(AdRequestSource source)
    {
        if (_interstitial is null)
            return;
        bool wasReady = _interstitial.IsReady;
        SignalBus.Get<LoadingInterSignal>().Invoke();
        await _interstitial.Show(source);
        if (wasReady)
            ResetLastInterstitialShownTime();
        SignalBus.Get<ClosedInterSignal>().Invoke();
    }

    /// <summary>Without asking whether it may be shown, and without covering the game meanwhile.</summary>
    public void ForceShowInterstitial(AdRequestSource source) => _interstitial?.Show(source).Forget();

    /// <summary>True when it was watched to the end: the reward is earned.</summary>
    public async Task<bool> ShowRewarded(AdRequestSource source)
    {
        if (_rewarded is null || await _rewarded.Show(source) != AdEnd.Watched)
            return false;
        ResetLastInterstitialShownTime();
        return true;
    }

    public bool IsRewardedReady() => _rewarded is { IsReady: true };

    public bool ShouldShowLifeRewarded() => _rewarded is not null && GetAdConfigModel().IsLifeRewardedEnabled;

    public bool ShouldShow2XRewarded() =>
        _rewarded is not null
        && GetAdConfigModel() is { IsNew2xRewardedEnabled: true } config
        && playerService.GetLevel() >= config.FirstLevelToShowNew2xRewarded;

    public int Get2XRewardedCoinAmount(LevelDifficultyType levelDifficultyType)
    {
        var config = GetAdConfigModel();
        return levelDifficultyType switch
        {
            LevelDifficultyType.SuperHard => config.CoinAmountNew2xRewardedForSuperHard,
            LevelDifficultyType.Hard => config.CoinAmountNew2xRewardedForHard,
            _ => config.CoinAmountNew2xRewardedForRegular,
        };
    }

    public bool IsAnyAdsEnabledFromConfigExceptRewarded() => GetAdConfigModel().IsInterEnabled;

    public AdConfigModel GetAdConfigModel() => adConfigService.GetAdConfigModel();

    private void ResetLastInterstitialShownTime() => _lastInterstitialShownTime = clock.UtcNow;
}
