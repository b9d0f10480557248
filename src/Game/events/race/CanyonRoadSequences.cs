using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>
/// What there is to see of the race, one pop-up after another: the offer with the search and the first look at the rocks, the road, or
/// the result with its coins. The share is given before anything opens, so nothing is lost when it is cut short.
/// </summary>
public class ShowCanyonRoadPopupSequenceCommand(CanyonRoadImpressionSource impressionSource) : ICommand
{
    private readonly CanyonRoadService _race = ContextsContainer.Get<CanyonRoadService>();
    private readonly IPopUpService _popUps = ContextsContainer.Get<IPopUpService>();
    private readonly RewardService _rewards = ContextsContainer.Get<RewardService>();

    private CanyonRoadPopUpState State => _race.StateService.GetPopUpState();

    public Task ExecuteAsync() => Guard.RunAsync(Open);

    public virtual Task Open() =>
        _race.StateService.ShouldShowJoinPopup() ? ShowOffer()
        : State == CanyonRoadPopUpState.Result ? ShowResult()
        : ShowRoad();

    private async Task ShowOffer()
    {
        await new ShowCanyonRoadJoinPopup(impressionSource).ExecuteAsync();
        if (State is CanyonRoadPopUpState.FirstShowEver or CanyonRoadPopUpState.FirstShow)
            await _popUps.OpenPopupAsync(new PopUpArguments { Name = nameof(CanyonRoadSearchPopUp) });
        if (State is CanyonRoadPopUpState.FirstShowEver or CanyonRoadPopUpState.FirstShow or CanyonRoadPopUpState.InProgress)
            await ShowRoad();
    }

    private async Task ShowResult()
    {
        bool isWon = _race.DidPlayerWin();
        var (others, count, reward) = (_race.GetSharingRewardsWith(), _race.GetSharingRewardsWithUserCount(), _race.GetPlayerReward());
        _race.GiveReward();
        await ShowRoad();
        if (isWon)
            await _popUps.OpenPopupAsync(new CanyonRoadWinPopUpArguments(others, count, reward!.Amount));
        _race.ClaimLocally(isWon);
        _race.SendClaimRequest();
        await _rewards.GiveBulkRewards(CurrencyEarnReason.CanyonRoad);
    }

    private Task ShowRoad() => _popUps.OpenPopupAsync(new CanyonRoadPopUpArguments(impressionSource));
}

/// <summary>The same when it opens by itself: an offer that was declined doesn't.</summary>
public sealed class ShowCanyonRoadPopupSequenceAutoCommand(CanyonRoadImpressionSource impressionSource)
    : ShowCanyonRoadPopupSequenceCommand(impressionSource)
{
    private readonly CanyonRoadStateService _state = ContextsContainer.Get<CanyonRoadStateService>();

    public bool IsShowed { get; private set; }

    public override Task Open()
    {
        IsShowed = !_state.ShouldShowJoinPopup() || _state.CanShowJoinPopupForce();
        return IsShowed ? base.Open() : Task.CompletedTask;
    }
}

public sealed class ShowCanyonRoadJoinPopup(CanyonRoadImpressionSource impressionSource) : ICommand
{
    public Task ExecuteAsync()
    {
        ContextsContainer.Get<CanyonRoadService>().OnJoinPopupOpened();
        return ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new CanyonRoadJoinPopUpArguments(impressionSource));
    }
}
