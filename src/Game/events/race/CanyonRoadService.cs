using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>
/// One race after another: joins them, hops on with each won level, falls with a lost one, pays the share and tells the backend, which
/// knows how the others get on.
/// </summary>
public sealed partial class CanyonRoadService(
    CanyonRoadDataService data, CanyonRoadRemoteService remote, CanyonRoadStateService state,
    RemoteConfigs remoteConfigs, RewardService rewards, NotificationService notifications) : RunService<CanyonRoadResponseModel>
{
    public const int TopStep = 10;

    private CanyonRoadGetNextTournamentStartTimeResponseModel? _next;
    private bool _isNextInDoubt;
    private int _hops;

    public override IRun? Run => data.GetCachedRace();

    public CanyonRoadStateService StateService => state;

    /// <summary>A race can be joined, now or soon. An offer that has ended is none.</summary>
    public bool IsNextRaceIsAvailable =>
        _next is { TournamentStartTime: > 0 } && (_next.TournamentEndTime == 0 || GetNextTournamentEndTime() > TimeProvider.UtcNow);

    /// <summary>The offer has opened by itself since the game began.</summary>
    public bool ForceShowedJoinPopUpForThisSession { get; private set; }

    protected override float AskingInterval => 120;

    protected override bool EndsWhenNotAvailable => state.ShouldSendClaimRequest();

    private CanyonRoadConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.CanyonRoadConfigModel;

    public override void Initialize()
    {
        (_next, _isNextInDoubt) = (null, false);
        base.Initialize();
    }

    /// <summary>A won level. True: tell the backend.</summary>
    public bool TryIncreaseScore()
    {
        if (!state.CanIncreaseScore())
            return false;
        data.IncreaseScore();
        return true;
    }

    /// <summary>A lost level. True: tell the backend.</summary>
    public bool TryFall()
    {
        if (!state.CanFall())
            return false;
        data.Fall();
        return true;
    }

    /// <summary>Tells the backend of a hop or a fall, and hears how the others got on.</summary>
    public void SendGetRequest() => AskInstead(async () =>
    {
        int hop = ++_hops;
        var answer = await AskForRace();
        return hop == _hops ? answer : ApiResponse<CanyonRoadResponseModel>.Fail("A later hop is told already.");
    }).Forget();

    /// <summary>False: the race couldn't be joined, and the offer may be out of date.</summary>
    public async Task<bool> Join()
    {
        notifications.CancelCanyonRoadStartedAfterLoseNotification();
        await AskInstead(() => remote.Join(Config.EventType));
        if (Run is null)
        {
            _isNextInDoubt = true;
            TryFetchCurrentEvent();
            return false;
        }

        ForceShowedJoinPopUpForThisSession = false;
        EventSender.Instance.SendCanyonRoadJoinedEvent();
        return true;
    }

    /// <summary>Gives the winner his share, once for each race. It is shown when the player has seen how he won it.</summary>
    public void GiveReward()
    {
        if (GetPlayerReward() is not { } reward || data.GetCachedRace() is not { IsRewardGiven: false })
            return;
        data.SetRewardGiven();
        data.IncreaseWinRecord();
        rewards.QueueBulkReward(CurrencyEarnReason.CanyonRoad, reward);
    }

    /// <summary>The player has seen how the race ended.</summary>
    public void ClaimLocally(bool didWin)
    {
        if (data.GetCachedRace() is not { IsClaimedLocally: false })
            return;
        if (didWin)
            EventSender.Instance.SendCanyonRoadWon();
        else
            EventSender.Instance.SendCanyonRoadLost();
        _hops++;
        data.SetClaimedLocally();
        Settle();
        state.UpdateState();
    }

    public void SendClaimRequest() => ClaimAndAskForNext().Forget();

    public void TryMarkForceShowedJoinPopUpForSession() =>
        ForceShowedJoinPopUpForThisSession |= state.GetState() == CanyonRoadStateType.Join;

    public void OnJoinPopupOpened() => data.SetIsJoinPopupIntroduced(true);

    public void MarkEventIntroduced() => data.MarkEventIntroduced();

    public void UpdateLastSeen() => data.UpdateLastSeen();

    protected override bool ShouldAsk() => state.ShouldSendGetRequest() || state.ShouldSendClaimRequest() || _isNextInDoubt && Run is null;

    protected override async Task<ApiResponse<CanyonRoadResponseModel>> Ask()
    {
        if (state.ShouldSendClaimRequest())
            return await SendClaim();
        bool isFree = Run is null;
        var answer = await AskForRace();
        if (!isFree || !answer.Success)
            return answer;
        var race = answer.Data;
        if (WasSettled(race.TournamentId) && !race.IsClaimed)
            await remote.Claim(Config.EventType, race.TournamentId, race.MaxScoreReached);
        if (race.TournamentId.Length == 0 || race.IsClaimed || WasSettled(race.TournamentId))
            await SendGetNextTournamentStartTimeRequest();
        return answer;
    }

    protected override void Keep(CanyonRoadResponseModel? answer, bool isNew)
    {
        data.CacheRace(answer, isNew);
        (_next, _isNextInDoubt) = (null, false);
        if (answer is null)
            TryFetchCurrentEvent(); // for the next race
    }

    protected override void UpdateState() => state.UpdateState();

    private async Task ClaimAndAskForNext()
    {
        await Claim(new RunClaim { Reason = CurrencyEarnReason.CanyonRoad }, SendClaim);
        if (Run is null)
            TryFetchCurrentEvent();
    }

    private Task<ApiResponse<CanyonRoadResponseModel>> SendClaim() => remote.Claim(Config.EventType, GetTournamentId(), GetMaxScoreReached());

    private Task<ApiResponse<CanyonRoadResponseModel>> AskForRace() => remote.Get(Config.EventType, GetTournamentId(), GetScore());

    private async Task SendGetNextTournamentStartTimeRequest()
    {
        var answer = await remote.GetNextTournamentStartTime(Config.EventType);
        if (!answer.Success || Run is not null)
            return;
        (_next, _isNextInDoubt) = (answer.Data, false);
        notifications.CancelCanyonRoadStartedAfterLoseNotification();
        if (IsNextRaceIsAvailable && GetNextTournamentStartTime() - TimeProvider.UtcNow is { Ticks: > 0 } wait)
            notifications.SendCanyonRoadStartedAfterLoseNotification((int)wait.TotalSeconds);
        state.UpdateState();
    }
}
