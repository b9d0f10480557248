using Engine.Scenes;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.PermanentLeaderboard;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>All players of the running tournament, and how long it still lasts.</summary>
internal sealed class WeeklyTournamentInProgressView
{
    private readonly LeaderboardView _ranks = LeaderboardView.Create(
        LeaderboardPage.ListWidth, LeaderboardPage.ListHeight, new LeaderboardLook(), LeaderboardPage.ListOptions);
    private readonly Timer _timer;

    public WeeklyTournamentInProgressView()
    {
        var clock = Amount("icons/clock", "", 0.74f, 2.7f);
        _timer = new Timer { TimeText = clock.Label };
        Object.Add(
            new GameObject("Ranks").At(0, LeaderboardPage.ListY).With(_ranks),
            new GameObject("Clock").At(0, LeaderboardPage.TabsY - 1).With(clock).With(_timer));
    }

    public GameObject Object { get; } = new("Running");

    public void Show(List<LeaderboardPlayerViewModel> rows)
    {
        Object.SetActive(true);
        _ranks.Show(rows);
        _timer.Initialize(ContextsContainer.Get<WeeklyTournamentService>().GetEndDate(), () => { });
    }

    public void ShowOwn() => _ranks.ShowOwn();
}
