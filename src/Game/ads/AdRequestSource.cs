namespace Modules.Contexts.Application.Ads;

/// <summary>The place in the game that asks for an ad.</summary>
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
