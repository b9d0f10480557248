/*
 * Shows the endless ranking by level, for the world or for the player's country. The base class
 * drives it: Show calls Open, which updates the view through TryUpdate, and if that finds no rows,
 * Fetch is awaited and Open runs again. The two subclasses differ only in the rows they take from
 * the service and in their names.
 */
using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>
/// A list without an end: the first three on a podium, and below it everybody. It begins at the player's own row and then stays where he
/// leaves it.
/// </summary>
public abstract class PermanentLeaderboardController : LeaderboardTab
{
    private readonly LeaderboardPodium _podium = LeaderboardPodium.Create("Level : {0}");
    private readonly LeaderboardView _ranks = LeaderboardView.Create(
        LeaderboardPage.ListWidth, LeaderboardPage.ListHeight, LeaderboardPage.Look with { HasCoins = false }, LeaderboardPage.ListOptions);

    protected static PermanentLeaderboardService Service => ContextsContainer.Get<PermanentLeaderboardService>();

    /// <summary>
    /// These are the service's live rows, which are reused at the next answer. TryUpdate turns them
    /// into view models at once and keeps no reference.
    /// </summary>
    protected abstract IReadOnlyList<LeaderboardPlayer> GetRows();

    protected sealed override void Open()
    {
        // Has to be read before UpdateView, which fills the list. If the first Open finds nothing,
        // the count stays 0, so the jump to the player's own row happens at the Open that follows
        // the fetch.
        bool isFirst = _ranks.Count == 0;
        UpdateView();
        if (isFirst)
            _ranks.ShowOwn();
    }

    /// <summary>
    /// One request brings both lists, so a fetch from the world's tab fills the country's as well.
    /// </summary>
    protected sealed override Task Fetch() => Service.UpdateLeaderboard();

    /// <summary>
    /// False makes the base class hide the content and show a face instead. The player's own row is
    /// added only to a list that has others, so it can't make an empty list look filled.
    /// </summary>
    protected sealed override bool TryUpdate()
    {
        var rows = PermanentLeaderboardPlayerViewModel.RowsOf(GetRows(), ContextsContainer.Get<IPlayerService>());
        _ranks.Show(rows);
        _podium.Show(rows);
        return rows.Count > 0;
    }

    protected LeaderboardTab Build(string name)
    {
        Content.Add(
            new GameObject("Rays").At(0, LeaderboardPage.PodiumY + 2.4f).With(Rays(8.5f, isBrief: false)),
            new GameObject("Podium").At(0, LeaderboardPage.PodiumY).With(_podium),
            new GameObject("Ranks").At(0, LeaderboardPage.ListY).With(_ranks));
        // Calls the base's overload, which attaches this component to a new object; that object is
        // reachable through Object afterwards, so only the tab is returned.
        Build(name, PageLook.Wall());
        return this;
    }
}

public sealed class WorldLeaderboardController : PermanentLeaderboardController
{
    public static LeaderboardTab Create() => new WorldLeaderboardController().Build("World");

    protected override IReadOnlyList<LeaderboardPlayer> GetRows() => Service.GetWorldLeaderboard();
}

public sealed class CountryLeaderboardController : PermanentLeaderboardController
{
    public static LeaderboardTab Create() => new CountryLeaderboardController().Build("Country");

    protected override IReadOnlyList<LeaderboardPlayer> GetRows() => Service.GetCountryLeaderboard();
}
