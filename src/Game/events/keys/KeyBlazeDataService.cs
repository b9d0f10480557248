using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>
/// The event, the player's keys and his streak. Beside what is saved it knows what home has shown last: from there the last win is played.
/// </summary>
public sealed class KeyBlazeDataService(ISaveLoad<KeyBlazeModel> saveLoad) : SavedService<KeyBlazeModel>(saveLoad, "KeyBlazeModel"), IInitializable
{
    private int _lastSeenRewardScore;
    private int _lastSeenStreakMultiplierIndex;
    private int _levelMultiplierForLevelWinAnimation;

    public KeyBlazeLiveOpModel? GetCachedLiveOpModel() => Model.CachedLiveOpModel;

    public void SetCachedLiveOpModel(KeyBlazeLiveOpModel? model)
    {
        Model.CachedLiveOpModel = model;
        Mark();
    }

    public KeyBlazeLiveOpModel? GetPausedLiveOpModel() => Model.PausedLiveOpModel;

    public void SetPausedLiveOpModel(KeyBlazeLiveOpModel? model)
    {
        Model.PausedLiveOpModel = model;
        Mark();
    }

    public bool GetIsIntroduced() => Model.IsIntroduced;

    public void SetIsIntroduced(bool isIntroduced)
    {
        Model.IsIntroduced = isIntroduced;
        Mark();
    }

    public bool GetIsFirstShown() => Model.FirstShown;

    public void SetIsFirstShown(bool isShown)
    {
        Model.FirstShown = isShown;
        Mark();
    }

    public int GetRewardScore() => Model.ProgressBarRewardScore;

    public void SetRewardScore(int score)
    {
        Model.ProgressBarRewardScore = score;
        Mark();
    }

    public int GetStreakMultiplierIndex() => Model.StreakMultiplierIndex;

    public void SetStreakMultiplierIndex(int index)
    {
        Model.StreakMultiplierIndex = index;
        Mark();
    }

    public int GetKeyBlazeWinCount() => Model.KeyBlazeWinCount;

    public void SetKeyBlazeWinCount(int count)
    {
        Model.KeyBlazeWinCount = count;
        Mark();
    }

    public bool GetIsLastRewardClaimed() => Model.CachedLiveOpModel is { IsLastRewardClaimed: true };

    public void SetIsLastRewardClaimed(bool isClaimed)
    {
        if (Model.CachedLiveOpModel is not { } run)
            return;
        run.IsLastRewardClaimed = isClaimed;
        Mark();
    }

    /// <summary>All keys that the bar has shown.</summary>
    public int GetLastSeenRewardScore() => _lastSeenRewardScore;

    public void SetLastSeenRewardScore(int score) => _lastSeenRewardScore = score;

    public int GetLastSeenStreakMultiplierIndex() => _lastSeenStreakMultiplierIndex;

    public void SetLastSeenStreakMultiplierIndex(int index) => _lastSeenStreakMultiplierIndex = index;

    /// <summary>What the difficulty of the last won level counted.</summary>
    public int GetLevelMultiplierForLevelWinAnimation() => _levelMultiplierForLevelWinAnimation;

    public void SetLevelMultiplierForLevelWinAnimation(int multiplier) => _levelMultiplierForLevelWinAnimation = multiplier;
}
