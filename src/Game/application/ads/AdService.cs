using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.Application.Ads;

/// <summary>Who asks for an ad.</summary>
public enum AdRequestSource
{
    None = 0,
    LevelWin = 1,
    LevelFail = 2,
    InLevel = 3,
    Debugger = 4,
    OneLifeRewarded = 5,
    Rewarded2XCoin = 6,
    DailyChallengeRewarded = 7,
}

/// <summary>Without an ad network there is never an ad.</summary>
public sealed class AdService
{
    public bool CanShowInterstitial() => false;

    public Task ShowInterstitial(AdRequestSource source) => Task.CompletedTask;

    public bool ShouldShowLifeRewarded() => false;

    public bool ShouldShow2XRewarded() => false;

    public bool IsRewardedReady() => false;

    public Task<bool> ShowRewarded(AdRequestSource source) => Task.FromResult(false);

    public int Get2XRewardedCoinAmount(LevelDifficultyType difficulty) => 0;
}
