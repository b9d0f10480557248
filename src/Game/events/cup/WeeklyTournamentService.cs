using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>A point for each won level, and coins for the first three of the week.</summary>
public sealed class WeeklyTournamentService(
    WeeklyTournamentStateService stateService, WeeklyTournamentDataService data, WeeklyTournamentRemoteService remote, IPlayerService playerService,
    ProfileSpriteCacheService photos, NotificationService notifications) : RunService<WeeklyGetLeaderboardResponse>
{
    public override IRun? Run => data.GetCachedLeaderboard();

    protected override float AskingInterval => 130;

    private List<WeeklyLeaderBoardPlayer> Players => data.GetCachedLeaderboard()?.Players ?? [];

    public int GetRank() => data.GetRank();

    public int GetWinCount() => data.GetWeeklyTournamentWinCount();

    public int GetRewardAmountByRank(int rank) => stateService.GetConfig().Rewards.Prizes.Of(rank);

    /// <summary>The rows to be shown; none without a list.</summary>
    public List<LeaderboardPlayerViewModel> GetLeaderboardViewModels() =>
        Players.ConvertAll(player => new LeaderboardPlayerViewModel(player, GetRewardAmountByRank(player.Rank)));

    /// <summary>What the player's rank wins: an empty list behind the third, and without a rank.</summary>
    public bool TryGetTournamentReward(out List<RewardModel> rewards) => stateService.GetConfig().Rewards.Prizes.TryGetReward(GetRank(), out rewards);

    /// <summary>A level was won.</summary>
    public void TryIncreaseScore()
    {
        if (!stateService.CanIncreaseScore())
            return;
        data.SetScore(data.GetCurrentScore() + 1);
        if (Players.RaiseOwn(data.GetCurrentScore()))
        {
            SendSetScoreRequest(data.GetCachedLeaderboard()!).Forget();
            OnCachedLeaderboardChanged();
        }
    }

    public void MarkWeeklyIntroduced() => data.MarkWeeklyIntroduced();

    public void OnWeeklyTournamentSeenByUser()
    {
        data.SetLastSeenRank(GetRank());
        SignalBus.Get<WeeklyTournamentSeenByUserSignal>().Invoke();
    }

    /// <summary>True: the prize is queued to be shown, and what comes next is known or asked for.</summary>
    public async Task<bool> ClaimRewardRequestAndGetNewWeeklyTournament()
    {
        if (!stateService.IsResultState())
            return false;
        try
        {
            TryGetTournamentReward(out var rewards);
            return await Claim(
                new RunClaim { Reason = CurrencyEarnReason.WeeklyTournament, Rewards = rewards, IsWon = GetRank() == 1 },
                () => remote.ClaimWeeklyLeaderboard(playerService.GetLevel()));
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                "WeeklyTournamentRemoteService SendClaimRewardRequestAndGetNewWeeklyTournament", e);
            return false;
        }
    }

    protected override bool ShouldAsk() => stateService.ShouldSendGetLeaderboardRequest();

    /// <summary>At the end the backend first hears of wins that it may have missed: afterwards it counts nothing any more.</summary>
    protected override async Task<ApiResponse<WeeklyGetLeaderboardResponse>> Ask()
    {
        if (stateService.GetState() == WeeklyTournamentStateType.NotFinishedAtBackendResponseButTimeIsUp)
            await SendSetScoreRequest(data.GetCachedLeaderboard()!);
        var answer = await remote.GetLeaderboard(playerService.GetLevel());
        bool isMissed = answer.Data is { IsFinished: true } last && !data.IsWeeklyIntroduced() && last.Players.Own() is not { Score: > 0 };
        return isMissed ? await PassOver(() => remote.ClaimWeeklyLeaderboard(playerService.GetLevel())) : answer;
    }

    protected override void Keep(WeeklyGetLeaderboardResponse? answer, bool isNew)
    {
        if (isNew)
            data.SetScore(0);
        if (answer is { IsFinished: false })
            MergeScore(answer);
        data.CacheLeaderboardResponse(answer);
        if (isNew)
        {
            EventSender.Instance.SendWeeklyTournamentJoinedEvent();
            notifications.SendWeeklyTournamentEndNotification(GetRemainingSeconds());
        }

        OnCachedLeaderboardChanged();
    }

    protected override void UpdateState() => stateService.UpdateState();

    protected override void OnFetchFailed(Exception error) => FirebaseCrashlyticsWrapper.LogExceptionImportant(
        new HandledException($"WeeklyTournamentService SendGetLeaderboardRequest {error.Message}", nameof(WeeklyTournamentService)));

    protected override void OnPaid(RunClaim claim)
    {
        if (claim.IsWon)
            data.IncreaseWinCount();
    }

    /// <summary>The larger number counts: the backend may not have heard of the last wins, and this device not of those on another.</summary>
    private void MergeScore(WeeklyGetLeaderboardResponse answer)
    {
        if (answer.Players.RaiseOwn(data.GetCurrentScore()))
            SendSetScoreRequest(answer).Forget();
        else if (answer.Players.Own() is { } own)
            data.SetScore(own.Score);
    }

    private Task SendSetScoreRequest(WeeklyGetLeaderboardResponse tournament) =>
        remote.SetScore(data.GetCurrentScore(), playerService.GetLevel(), tournament.TournamentId);

    private void OnCachedLeaderboardChanged()
    {
        data.SetLastFetchedRank(GetRank());
        photos.CacheSprites(Players);
        UpdateState();
        SignalBus.Get<WeeklyTournamentLeaderboardDataFetchedSignal>().Announce();
    }
}
