using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

public enum DailyMissionStateType
{
    Disable = 0,
    ProgressNotEnough = 1,
    NoCache = 2,
    InProgress = 3,

    /// <summary>The day is over, or what was left of it was offered already.</summary>
    LocalTimeIsUp = 4,

    AllStepsClaimed = 5,
}

public sealed class DailyMissionStateService(
    IPlayerService playerService, RemoteConfigs remoteConfigs, DailyMissionDataService data, DailyMissionService missions)
    : RunStateService<DailyMissionStateType, DailyMissionStateChangedSignal>
{
    public DailyMissionConfigModel GetConfig() => remoteConfigs.FirebaseRemoteConfigs.DailyMissionConfigModel;

    public override DailyMissionStateType GetState() =>
        !GetConfig().IsEnable ? DailyMissionStateType.Disable
        : playerService.GetLevel() < GetConfig().FirstLevelToShow ? DailyMissionStateType.ProgressNotEnough
        : data.GetCachedLiveOpModel() is null ? DailyMissionStateType.NoCache
        : missions.IsLocalTimeIsUp() || data.GetLastChanceShown() ? DailyMissionStateType.LocalTimeIsUp
        : missions.IsAllStepsClaimed() ? DailyMissionStateType.AllStepsClaimed
        : DailyMissionStateType.InProgress;

    /// <summary>Wins count once the missions of the day have shown themselves.</summary>
    public bool ShouldIncreaseWinCount() => CanShowDefaultPopup() && !data.GetFirstShow();

    public bool CanShowLastChancePopup() => GetState() is DailyMissionStateType.InProgress or DailyMissionStateType.LocalTimeIsUp;

    public bool CanShowDefaultPopup() => GetState() == DailyMissionStateType.InProgress;

    public bool ShouldShowLobbyButton() => CanShowDefaultPopup() && !missions.DoesPreviousStatesHaveClaimable();
}
