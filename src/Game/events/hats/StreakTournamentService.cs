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

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>The tournament as the backend tells of it, and its prize. What a level brings is in the other part.</summary>
public sealed partial class StreakTournamentService(
    StreakTournamentConfigService config, StreakLeaderboardStateService state, StreakTournamentDataService data,
    StreakTournamentRemoteService remote, ProfileSpriteCacheService photos, NotificationService notifications, IPlayerService player)
    : RunService<StreakGetLeaderboardResponse>
{
    /// <summary>As the backend told last, with the hats of this device. It isn't kept: after a start it has to be asked for.</summary>
    public StreakGetLeaderboardResponse? Leaderboard { get; private set; }

    public override IRun? Run => Leaderboard;

    protected override string LastEventId => data.TournamentId;

    protected override bool WaitsUntilClosed => true;

    /// <summary>The rows to be shown; none without a list.</summary>
    public List<LeaderboardPlayerViewModel> GetLeaderboard() =>
        [.. (Leaderboard?.Players ?? []).Select((row, index) => new LeaderboardPlayerViewModel(row, GetRewardAmount(index)))];

    /// <summary>The coins of a place in the list, counted from 0.</summary>
    public int GetRewardAmount(int rankIndex) => config.GetTournamentRewards().Of(rankIndex + 1);

    /// <summary>What the player's rank wins: an empty list below the last one that wins something, and without a rank.</summary>
    public bool TryGetTournamentReward(out List<RewardModel> rewards) => config.GetTournamentRewards().TryGetReward(state.GetRank(), out rewards);

    /// <summary>True: the prize is queued to be shown, and the next tournament runs. Hats and streak begin anew in any case.</summary>
    public Task<bool> SendClaimRewardRequestAndGetNewStreakTournament()
    {
        if (state.GetState() != StreakTournamentStateType.Result)
            return Task.FromResult(false);
        TryGetTournamentReward(out var rewards);
        ResetHatCount();
        ResetStreakCount();
        ResetLastSeen();
        return Claim(
            new RunClaim { Reason = CurrencyEarnReason.StreakTournament, Rewards = rewards, IsWon = state.GetRank() == 1 },
            remote.ClaimStreakLeaderboard);
    }

    public int GetStreakTournamentWinCount() => data.StreakModel.StreakTournamentWinCount;

    /// <summary>The player has climbed far enough since the list was last seen, and that was some levels ago.</summary>
    public bool ShouldForceOpenPopUp() => config.ShouldOpenPopUpAutomaticallyOnRankUp() && IsRankUp() && IsElapsedNLevelsSinceLastSeen();

    public bool IsRankUp() => Ranking.IsClimb(data.StreakModel.LastSeenRank, state.GetRank());

    public void SetLastSeen()
    {
        if (state.GetCachedAndManipulatedPlayer() is { } own)
            data.SetLastSeenLeaderboard(own.Rank, own.Score, player.GetLevel());
    }

    protected override bool ShouldAsk() => state.ShouldSendGetLeaderboardRequest();

    protected override async Task<ApiResponse<StreakGetLeaderboardResponse>> Ask()
    {
        var answer = await remote.GetLeaderboard(player.GetLevel());
        bool isMissed = answer.Data is { IsFinished: true } last && !data.StreakModel.IsLeaderboardShown && last.Players.Own() is not { Score: > 0 };
        return isMissed ? await PassOver(remote.ClaimStreakLeaderboard) : answer;
    }

    protected override void Keep(StreakGetLeaderboardResponse? answer, bool isNew)
    {
        if (answer is not (null or StreakLeaderboardClaimResponse) && answer.Players.Own() is null)
            return; // a list in which the player isn't says nothing about this tournament
        Leaderboard = answer;
        if (answer is { IsFinished: false })
        {
            bool isNext = isNew && data.TournamentId.Length > 0 && GetRemainingSeconds() > 0;
            MergeHats(answer);
            if (isNext)
                OnNewTournamentStarted();
        }

        photos.CacheSprites(answer?.Players ?? []);
        UpdateState();
        SignalBus.Get<StreakTournamentLeaderboardDataFetchedSignal>().Announce();
    }

    protected override void UpdateState() => state.UpdateState();

    protected override void OnPaid(RunClaim claim)
    {
        if (claim.IsWon)
            data.IncreaseStreakTournamentWinCount();
        EventSender.Instance.SendStreakTournamentFinishedEvent(claim.Rewards);
    }

    /// <summary>The larger number counts, if the one of this device belongs to this tournament.</summary>
    private void MergeHats(StreakGetLeaderboardResponse answer)
    {
        if (answer.EventId == data.TournamentId && answer.Players.RaiseOwn(data.GetCurrentHatCount()))
            SendSetStreakRequest();
        else
            data.SetHatCount(answer.Players.Own()?.Score ?? 0, answer.EventId);
    }

    /// <summary>The first one in life begins for the player when he sees it.</summary>
    private void OnNewTournamentStarted()
    {
        ResetLastSeen();
        if (data.StreakModel.IsLeaderboardShown)
            OnJoined();
    }

    public void OnJoined()
    {
        EventSender.Instance.SendStreakTournamentJoinedEvent();
        notifications.SendStreakTournamentEndNotification(GetRemainingSeconds());
    }

    private void ResetLastSeen() => data.SetLastSeenLeaderboard(0, 0, 0);

    private bool IsElapsedNLevelsSinceLastSeen() =>
        player.GetLevel() - data.StreakModel.LastSeenLevel >= config.ShowPopUpIntervalOnRankUp();
}
