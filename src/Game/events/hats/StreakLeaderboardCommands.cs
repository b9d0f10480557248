using System.Numerics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>
/// The one way to the list: only here "Continue" leads on to the claim, whichever state the list was opened in. Run it directly, not
/// through the command queue.
/// </summary>
public sealed class OpenStreakLeaderBoardPopupCommand(StreakTournamentOpenedSource source) : ICommand
{
    private ClaimStreakLeaderboardCommand? _claim;

    /// <summary>As what it is shown, if not as what it is.</summary>
    public StreakTournamentStateType? State { get; init; }

    public Task ExecuteAsync() => Guard.RunAsync(async () =>
    {
        var claims = SignalBus.Get<OpenClaimStreakTournamentPopupSignal>();
        claims.Subscribe(MarkOpenClaimPopup);
        try
        {
            var state = State ?? ContextsContainer.Get<StreakLeaderboardStateService>().GetState();
            await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(new StreakLeaderboardPopupArguments(source) { StreakTournamentStateType = state });
        }
        finally
        {
            claims.Unsubscribe(MarkOpenClaimPopup);
        }

        if (_claim is not null)
            await _claim.ExecuteAsync();
    });

    private void MarkOpenClaimPopup(RewardModel? reward, Vector3 position)
    {
        _claim = new ClaimStreakLeaderboardCommand { ShownReward = reward, CoinEmergePosition = position };
        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();
    }
}

/// <summary>Claims the finished tournament, and shows the list of the next one.</summary>
public sealed class ClaimStreakLeaderboardCommand : ClaimLeaderboardCommand
{
    protected override CurrencyEarnReason PaidFor => CurrencyEarnReason.StreakTournament;

    protected override EarnReason ShownFor => EarnReason.StreakTournament;

    protected override Task<bool> Claim() =>
        ContextsContainer.Get<StreakTournamentService>().SendClaimRewardRequestAndGetNewStreakTournament();

    protected override Task ShowNext(InputBlock block) =>
        ContextsContainer.Get<StreakLeaderboardStateService>().GetState() is StreakTournamentStateType.InProgress or StreakTournamentStateType.Result
            ? block.LiftFor(new OpenStreakLeaderBoardPopupCommand(StreakTournamentOpenedSource.ResultPopup).ExecuteAsync())
            : Task.CompletedTask;
}
