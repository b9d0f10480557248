using System.Globalization;
using Engine.Animation;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Shows the player's rank and how long the parade still lasts. Hats that were won fly here.</summary>
public sealed class StreakTournamentLobbyButton(LobbyButton button) : Component
{
    private readonly StreakTournamentService _tournament = ContextsContainer.Get<StreakTournamentService>();
    private readonly StreakLeaderboardStateService _state = ContextsContainer.Get<StreakLeaderboardStateService>();
    private readonly StreakTournamentConfigService _config = ContextsContainer.Get<StreakTournamentConfigService>();

    public static LobbyButton Create()
    {
        StreakTournamentLobbyButton parade = null!;
        var button = new LobbyButton("Hat Parade", Kit.Icon("events/hats/hat", 1.35f), () => parade.Press());
        button.Object.Add(parade = new StreakTournamentLobbyButton(button));
        return button;
    }

    /// <summary>Ends when all have landed.</summary>
    public Tween PlayCollectableAnimation(int hatCount) => hatCount > 0 && button.IsShown ? HatsFlight.Play(hatCount, button) : Sequence.Free();

    protected override void OnCreated()
    {
        SignalBus.Get<StreakTournamentLeaderboardStateChangedSignal>().Subscribe(UpdateState);
        SignalBus.Get<StreakTournamentLeaderboardDataFetchedSignal>().Subscribe(UpdateState);
    }

    protected override void OnEnabled() => UpdateState();

    private void Press()
    {
        bool isWaiting = _state.GetState() == StreakTournamentStateType.TimeIsUpButNotFetchedFinishedStateYet;
        if (isWaiting)
            _tournament.TryFetchCurrentEvent();
        if (isWaiting || !Connection.IsAvailable)
            SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
        else
            new OpenStreakLeaderBoardPopupCommand(StreakTournamentOpenedSource.LobbyIcon).ExecuteAsync().Forget();
    }

    private void UpdateState()
    {
        switch (_state.GetState())
        {
            case StreakTournamentStateType.TimeIsUpButNotFetchedFinishedStateYet when !_state.IsLeaderboardShown:
                button.Hide(); // what ends before the player ever saw it ends without a word
                break;
            case StreakTournamentStateType.LevelNotEnough:
                button.Lock(_config.GetFirstLevelToShow());
                break;
            case StreakTournamentStateType.InProgress or StreakTournamentStateType.Result
                or StreakTournamentStateType.TimeIsUpButNotFetchedFinishedStateYet:
                button.Open();
                ShowTime();
                button.Badge = Rank();
                break;
            default:
                button.Hide();
                break;
        }
    }

    private void ShowTime()
    {
        if (_tournament.GetRemainingSeconds() > 0)
            button.CountDown(_tournament.GetEndDate(), UpdateState);
        else
            button.Text = "Finished";
    }

    private Image Rank()
    {
        int rank = _state.GetRank();
        return Kit.Picture("ui/badge-count", 0.62f).With(
            Kit.Text(rank > 0 ? rank.ToString(CultureInfo.InvariantCulture) : "-", TextLook.Badge with { Size = 0.4f }, 0.42f), 0, 0.03f);
    }
}
