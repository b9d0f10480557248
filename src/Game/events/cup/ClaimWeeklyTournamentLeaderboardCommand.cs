using Engine.Hosting;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>Claims the finished tournament. Its coins land at home, where the counter is, and then the next one is shown.</summary>
public sealed class ClaimWeeklyTournamentLeaderboardCommand : ClaimLeaderboardCommand
{
    protected override CurrencyEarnReason PaidFor => CurrencyEarnReason.WeeklyTournament;

    protected override EarnReason ShownFor => EarnReason.WeeklyTournament;

    protected override Task<bool> Claim() =>
        ContextsContainer.Get<WeeklyTournamentService>().ClaimRewardRequestAndGetNewWeeklyTournament();

    protected override async Task Pay(RewardModel reward, InputBlock block)
    {
        try
        {
            await base.Pay(reward, block);
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException(
                $"{WeeklyTournamentInResultView.ReportName} TryActivateNewLeaderboardInResultView {e.Message}", WeeklyTournamentInResultView.ReportName));
        }
    }

    protected override Task GoToCounter() => WeeklyTournamentSteps.GoTo(PageType.Home);

    protected override Task ShowNext(InputBlock block) => ShownReward is null ? Task.CompletedTask : WeeklyTournamentSteps.GoTo(PageType.Leaderboard);
}
