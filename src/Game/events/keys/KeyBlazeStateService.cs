using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

public enum KeyBlazeStateType
{
    Disable = 0,
    ProgressNotEnough = 1,
    NoCache = 2,
    InProgress = 3,
    LocalTimeIsUp = 4,

    /// <summary>By the server's clock, which counts as much as the device's.</summary>
    RemoteTimeIsUp = 5,

    /// <summary>It runs, and nobody has told the player yet what it is.</summary>
    EnableButNotIntroduced = 6,

    AllStepsClaimed = 7,

    /// <summary>The player knows such events, and hasn't seen this one.</summary>
    FirstShow = 8,
}

public sealed class KeyBlazeStateService(
    IPlayerService playerService, RemoteConfigs remoteConfigs, KeyBlazeDataService dataService, KeyBlazeService keyBlazeService)
    : RunStateService<KeyBlazeStateType, KeyBlazeStateChangedSignal>
{
    public KeyBlazeConfigModel GetConfig() => remoteConfigs.FirebaseRemoteConfigs.KeyBlazeConfigModel;

    public override KeyBlazeStateType GetState()
    {
        if (!GetConfig().IsEnable)
            return KeyBlazeStateType.Disable;
        if (playerService.GetLevel() < GetConfig().FirstLevelToShow)
            return KeyBlazeStateType.ProgressNotEnough;
        if (dataService.GetCachedLiveOpModel() is null)
            return KeyBlazeStateType.NoCache;
        if (keyBlazeService.IsRemoteTimeIsUp())
            return KeyBlazeStateType.RemoteTimeIsUp;
        if (keyBlazeService.IsLocalTimeIsUp())
            return KeyBlazeStateType.LocalTimeIsUp;
        if (GetConfig().RewardSteps.Count == 0)
            return KeyBlazeStateType.AllStepsClaimed; // a lane without doors has nothing to introduce either
        if (!dataService.GetIsIntroduced())
            return KeyBlazeStateType.EnableButNotIntroduced;
        if (!dataService.GetIsFirstShown())
            return KeyBlazeStateType.FirstShow;
        // The grand prize is still to be seen.
        return keyBlazeService.IsAllStepsAreClaimed() && !keyBlazeService.IsOnGrandPrize()
            ? KeyBlazeStateType.AllStepsClaimed
            : KeyBlazeStateType.InProgress;
    }

    public bool ShouldSendRequest() => GetState()
        is KeyBlazeStateType.NoCache or KeyBlazeStateType.LocalTimeIsUp or KeyBlazeStateType.RemoteTimeIsUp or KeyBlazeStateType.InProgress;

    /// <summary>It also stays until the grand prize has left it.</summary>
    public bool ShouldShowKeyBlazeProgressBar() => GetState() is var state
        && (state is KeyBlazeStateType.InProgress or KeyBlazeStateType.FirstShow or KeyBlazeStateType.EnableButNotIntroduced
            || state == KeyBlazeStateType.AllStepsClaimed && keyBlazeService.IsGrandPrizeWaiting);

    public bool ShouldIncreaseScore() => GetState() == KeyBlazeStateType.InProgress;

    public bool ShouldShowAreYouSure() => GetState() == KeyBlazeStateType.InProgress;

    public bool ShouldIntroduce() => GetState() == KeyBlazeStateType.EnableButNotIntroduced;

    public bool ShouldFirstShow() => GetState() == KeyBlazeStateType.FirstShow;

    public bool CanGetScoreForMagicLab() => GetState() == KeyBlazeStateType.InProgress;
}
