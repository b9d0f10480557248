using System.Diagnostics.CodeAnalysis;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Notification;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Who opened the list.</summary>
public enum StreakTournamentOpenedSource
{
    None = 0,
    LobbyIcon = 1,
    HomeReturn = 2,
    HomeWelcome = 3,
    ResultPopup = 4,
}

public sealed class StreakLeaderboardPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public StreakLeaderboardPopupArguments(StreakTournamentOpenedSource source) => (Name, Source) = (nameof(StreakTournamentLeaderboardPopup), source);

    public StreakTournamentOpenedSource Source { get; }

    public StreakTournamentStateType StreakTournamentStateType { get; init; }
}

/// <summary>
/// The parade: the list below the pegs while it runs, and the player's rank and prize when it is over. An answer may turn the one into the
/// other at any time, but not in the middle of a climb. Open it with <see cref="OpenStreakLeaderBoardPopupCommand"/>.
/// </summary>
public sealed class StreakTournamentLeaderboardPopup(
    StreakTournamentService tournament, StreakLeaderboardStateService state, StreakTournamentDataService data, StreakTournamentConfigService config,
    NotificationService notifications)
    : ScreenPopUp<StreakLeaderboardPopupArguments>
{
    private readonly GameObject _content = new("Content");
    private StreakLeaderboardView? _view;

    protected override string Title => "Hat Parade";

    protected override string Scenery => "events/hats/beach";

    protected override string Information => nameof(StreakTournamentInfoPopup);

    protected override GameObject Content() => _content;

    protected override void OnShow()
    {
        EventSender.Instance.SendStreakLeaderboardImpressionEvent(Arguments.Source);
        if (Arguments.StreakTournamentStateType == StreakTournamentStateType.FirstShowInLifeTime)
            tournament.OnJoined();
        if (Arguments.StreakTournamentStateType is StreakTournamentStateType.InProgress or StreakTournamentStateType.FirstShowInLifeTime)
            Show(new StreakLeaderboardInProgressView(tournament, config));
        else
            ShowResult();
        Climb().Forget();
        tournament.SetLastSeen();
        state.MarkLeaderboardShown();
        SignalBus.Get<StreakTournamentLeaderboardDataFetchedSignal>().Subscribe(Refresh);
        Refresh(); // the first one in life may be over already
    }

    protected override void OnHide()
    {
        SignalBus.Get<StreakTournamentLeaderboardDataFetchedSignal>().Unsubscribe(Refresh);
        state.UpdateState();
    }

    private async Task Climb()
    {
        var (rank, hats) = (data.StreakModel.LastSeenRank, data.StreakModel.LastSeenHat);
        if (!tournament.IsRankUp())
            return;
        await _view!.Ranks.Climb(rank, hats);
        if (!IsDestroyed)
            Refresh();
    }

    private void Refresh()
    {
        if (_view!.Ranks.IsClimbing)
            return;
        if (_view is StreakLeaderboardInProgressView && state.GetState() == StreakTournamentStateType.Result)
            ShowResult();
        else
            _view.Refresh();
    }

    private void ShowResult()
    {
        notifications.CancelStreakTournamentEndNotification();
        Show(new StreakLeaderboardResultView(tournament, state, config));
        Head.HideClock();
        Head.HasInformation = false;
    }

    private void Show(StreakLeaderboardView view)
    {
        _view?.Object.Destroy();
        _view = view;
        _content.Add(view.Object);
        PopUpService.Fit(this);
        view.Refresh();
        Head.CountDown(tournament.GetEndDate(), () => { });
    }
}
