using Engine.Hosting;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Opens the missions by itself when there is news: something left of the day before, a new day, all three reached, or the chest.</summary>
public class TryOpenDailyMissionPopUpCommand : HomeStep
{
    private const double Pause = 0.5;

    private readonly DailyMissionService _missions = ContextsContainer.Get<DailyMissionService>();
    private readonly DailyMissionStateService _state = ContextsContainer.Get<DailyMissionStateService>();
    private readonly DailyMissionDataService _data = ContextsContainer.Get<DailyMissionDataService>();

    private bool IsBonusReached => _missions.GetBonusState() == DailyMissionStepState.Claimable && !_data.GetIsForceShowOnBonusClaimable();

    public override bool IsSkippable()
    {
        if (!_state.CanShowLastChancePopup())
            return true;
        _missions.OnPopUpViewRequested();
        return !_missions.DoesPreviousStatesHaveClaimable()
            && !(_state.CanShowDefaultPopup() && (_data.GetFirstShow() || _missions.CanUnlockBonusStep() || IsBonusReached));
    }

    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        if (IsSkippable())
            return;
        if (_missions.DoesPreviousStatesHaveClaimable())
        {
            await Open(DailyMissionPopupOpenSource.ForcedLastChance);
            return;
        }

        // What a player claims in the first one is no news any more, but what was there before is shown.
        var (isFirst, isUnlockable, isReached) = (_data.GetFirstShow(), _missions.CanUnlockBonusStep(), IsBonusReached);
        if (isFirst)
            await Open(DailyMissionPopupOpenSource.ForcedFirstShow);
        if (isUnlockable)
        {
            _data.SetIsForceShownOnBonusUnlocked(true);
            await Open(DailyMissionPopupOpenSource.ForcedClaimable);
        }

        if (isReached)
        {
            _data.SetIsForceShowOnBonusClaimable(true);
            await Open(DailyMissionPopupOpenSource.ForcedClaimable);
        }
    }

    private async Task Open(DailyMissionPopupOpenSource reason)
    {
        await World.Current.Time.Delay(Pause);
        await Show(new DailyMissionPopupArguments(reason));
    }
}

/// <summary>At the start of a game, when the backend may be about to tell of a new day.</summary>
public sealed class WelcomeDailyMissions : TryOpenDailyMissionPopUpCommand
{
    public override async Task ExecuteAsync(bool areRemainingCommandsSkippable)
    {
        await ContextsContainer.Get<DailyMissionService>().WaitForNews();
        await base.ExecuteAsync(areRemainingCommandsSkippable);
    }
}
