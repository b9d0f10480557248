using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.PermanentLeaderboard;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>The first tab: the market square, on which this week's race runs or its winners stand.</summary>
public sealed class WeeklyTournamentLeaderboardController : LeaderboardTab
{
    /// <summary>As long as an answer may take.</summary>
    private const float Patience = 5.5f;

    private readonly LeaderboardPodium _podium = LeaderboardPodium.Create("Score : {0}", hasCoins: true);
    private readonly WeeklyTournamentInProgressView _running = new();
    private readonly WeeklyTournamentInResultView _result = new();
    private readonly CounterView _clock = Amount("icons/clock", "", 0.74f, 2.7f);
    private readonly Timer _timer;

    private WeeklyTournamentLeaderboardController() => _timer = new Timer { TimeText = _clock.Label };

    private static WeeklyTournamentService Cup => ContextsContainer.Get<WeeklyTournamentService>();

    private static WeeklyTournamentStateService State => ContextsContainer.Get<WeeklyTournamentStateService>();

    public static LeaderboardTab Create()
    {
        var tab = new WeeklyTournamentLeaderboardController();
        tab.Content.Add(
            new GameObject("Rays").At(0, LeaderboardPage.PodiumY + 2.4f).With(Rays(8.5f, isBrief: false)),
            new GameObject("Podium").At(0, LeaderboardPage.PodiumY).With(tab._podium),
            new GameObject("Clock").At(0, LeaderboardPage.TabsY - 1).With(tab._clock).With(tab._timer), tab._running.Object, tab._result.Object);
        tab.Build("Week", Backdrop("posters/square"));
        return tab;
    }

    protected override void OnCreated()
    {
        SignalBus.Get<WeeklyTournamentLeaderboardDataFetchedSignal>().Subscribe(OnChanged);
        SignalBus.Get<WeeklyTournamentLeaderboardStateChangedSignal>().Subscribe(OnChanged);
    }

    protected override void Open()
    {
        UpdateView();
        if (State.IsResultState())
            _result.Open();
        else
            _running.ShowOwn();
    }

    protected override bool TryUpdate()
    {
        if (!State.IsVisible())
            return false;
        var rows = Cup.GetLeaderboardViewModels();
        bool isOver = State.IsResultState();
        _podium.Show(rows);
        _timer.Initialize(Cup.GetEndDate(), () => { }); // "Finished" beside a result
        (isOver ? _running.Object : _result.Object).SetActive(false);
        if (isOver)
            _result.Show(rows);
        else
            _running.Show(rows);
        return true;
    }

    /// <summary>The list comes by a signal, if it comes.</summary>
    protected override async Task Fetch()
    {
        Cup.TryFetchCurrentEvent();
        double last = World.Current.Time.Now + Patience;
        while (!State.IsVisible() && Connection.IsAvailable && World.Current.Time.Now < last)
            await World.Current.Time.NextFrame();
    }

    /// <summary>Out of sight it sleeps, and is brought up to date when it is shown.</summary>
    private void OnChanged()
    {
        if (!IsActiveAndEnabled)
            return;
        UpdateView();
        AskIfEmpty(); // between a claimed tournament and the next one
    }
}
