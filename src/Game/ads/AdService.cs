using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Ads;

/// <summary>
/// All that the game knows of ads: whether one may be shown, and showing it. Ask first, block touches around the show, and give the
/// reward only when <see cref="ShowRewarded"/> says so.
/// </summary>
public sealed class AdService(
    IAdNetwork network, CustomUpdater customUpdater, IPlayerService playerService, AdConfigService adConfigService, IAttribution attribution,
    IClock clock)
{
    /// <summary>Who knows how ads were allowed to use what they learn about a player.</summary>
    private const int ConsentVendor = 89;

    private AdUnit? _interstitial;
    private AdUnit? _rewarded;
    private DateTime _lastInterstitialShownTime;

    /// <summary>Whether the player bought a game without interstitials.</summary>
    public Func<bool> HasNoAds { get; set; } = () => false;

    /// <summary>Which kinds of ads exist is decided here for the whole run.</summary>
    public async Task Initialize(bool hasUserConsent)
    {
        if (network.GetAdditionalConsentStatus(ConsentVendor) == true)
            network.SetDataProcessingOptions();
        else
            network.SetDataProcessingOptions("LDU"); // limited data use
        await network.Start(UserIdService.PublicId, hasUserConsent);
        EventSender.Instance.SendAdServiceInitializedEvent();
        await World.Current.Time.Until(adConfigService.IsFirebaseAdConfigModelSet);
        var config = GetAdConfigModel();
        if (config.IsInterEnabled && !HasNoAds())
        {
            _interstitial = Unit(AdFormat.Interstitial);
            ResetLastInterstitialShownTime();
            _interstitial.Load();
        }

        if (config.IsLifeRewardedEnabled || config.IsNew2xRewardedEnabled)
        {
            _rewarded = Unit(AdFormat.Rewarded);
            _rewarded.Loaded += SignalBus.Get<OnRewardedAdReadySignal>().Invoke;
            _rewarded.Load();
        }
    }

    public bool CanShowInterstitial() =>
        _interstitial is { IsReady: true }
        && !HasNoAds()
        && GetAdConfigModel() is { IsInterEnabled: true } config
        && playerService.GetLevel() >= config.FirstLevelToShowInter
        && _lastInterstitialShownTime.AddSeconds(config.InterShowFrequencyInSeconds) < clock.UtcNow;

    public async Task ShowInterstitial(AdRequestSource source)
    {
        if (_interstitial is null)
            return;
        SignalBus.Get<LoadingInterSignal>().Invoke();
        await Show(_interstitial, source);
        SignalBus.Get<ClosedInterSignal>().Invoke();
    }

    /// <summary>Without asking whether it may be shown, and without covering the game meanwhile.</summary>
    public void ForceShowInterstitial(AdRequestSource source)
    {
        if (_interstitial is not null)
            Show(_interstitial, source).Forget();
    }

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

    private AdUnit Unit(AdFormat format)
    {
        var unit = new AdUnit(network, format, customUpdater, attribution);
        unit.Loaded += () =>
        {
            double revenue = unit.Info?.Revenue ?? 0;
            if (format == AdFormat.Interstitial)
                playerService.TryCacheFirstCpm(revenue);
            playerService.TryCacheLastCpm(revenue);
            adConfigService.OnCpmChanged();
        };
        return unit;
    }

    /// <summary>The time until the next one begins anew also when it failed on its way to the screen.</summary>
    private async Task Show(AdUnit interstitial, AdRequestSource source)
    {
        if (!interstitial.IsReady)
            return;
        await interstitial.Show(source);
        ResetLastInterstitialShownTime();
    }

    private void ResetLastInterstitialShownTime() => _lastInterstitialShownTime = clock.UtcNow;
}
