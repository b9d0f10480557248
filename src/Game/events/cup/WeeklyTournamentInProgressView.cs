using Engine.Scenes;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.PermanentLeaderboard;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>All players of the running tournament.</summary>
internal sealed class WeeklyTournamentInProgressView
{
    private readonly LeaderboardView _ranks = LeaderboardView.Create(
        LeaderboardPage.ListWidth, LeaderboardPage.ListHeight, LeaderboardPage.Look, LeaderboardPage.ListOptions);

    public WeeklyTournamentInProgressView() => Object.Add(new GameObject("Ranks").At(0, LeaderboardPage.ListY).With(_ranks));

    public GameObject Object { get; } = new("Running");

    public void Show(List<LeaderboardPlayerViewModel> rows)
    {
        Object.SetActive(true);
        _ranks.Show(rows);
    }

    public void ShowOwn() => _ranks.ShowOwn();
}
