using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>A list without an end: the first three on a podium, and below it everybody. It begins at the player's own row and then stays where he leaves it.</summary>
public abstract class PermanentLeaderboardController : LeaderboardTab
{
    private static readonly LeaderboardLook Look = new() { HasCoins = false };

    private readonly LeaderboardPodium _podium = LeaderboardPodium.Create("Level : {0}");
    private readonly LeaderboardView _ranks = LeaderboardView.Create(
        LeaderboardPage.ListWidth, LeaderboardPage.ListHeight, Look, new ListOptions { HasTray = true, GrowsWithWindow = true });
    private readonly GameObject _content = new("Content");
    private readonly LeaderboardFaces _faces;
    private bool _isAsking;

    protected PermanentLeaderboardController() => _faces = new LeaderboardFaces(Look with { TryAgain = () => Ask().Forget() });

    protected static PermanentLeaderboardService Service => ContextsContainer.Get<PermanentLeaderboardService>();

    public override void Show()
    {
        base.Show();
        bool isFirst = _ranks.Count == 0;
        UpdateLeaderboards();
        if (_ranks.Count == 0)
            Ask().Forget();
        else if (isFirst)
            _ranks.ShowOwn();
    }

    public void UpdateLeaderboards()
    {
        var rows = PermanentLeaderboardPlayerViewModel.RowsOf(GetRows(), ContextsContainer.Get<IPlayerService>());
        _content.SetActive(rows.Count > 0);
        _faces.Show(rows.Count > 0 ? null : _isAsking ? LeaderboardFace.Loading : LeaderboardFace.NoConnection);
        _ranks.Show(rows);
        _podium.Show(rows);
    }

    protected abstract IReadOnlyList<LeaderboardPlayer> GetRows();

    protected GameObject Build(string name) => new GameObject(name).With(this).Add(
        PageLook.Wall(),
        _content.Add(
            new GameObject("Rays").At(0, LeaderboardPage.PodiumY + 2.4f).With(Rays(8.5f)),
            new GameObject("Podium").At(0, LeaderboardPage.PodiumY).With(_podium),
            new GameObject("Ranks").At(0, LeaderboardPage.ListY).With(_ranks)),
        _faces.Object);

    /// <summary>With nothing to show it is worth a try at once, and the page can wait for it.</summary>
    private async Task Ask()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        UpdateLeaderboards();
        await Service.UpdateLeaderboard();
        _isAsking = false;
        if (IsDestroyed)
            return;
        UpdateLeaderboards();
        _ranks.ShowOwn();
    }
}

public sealed class WorldLeaderboardController : PermanentLeaderboardController
{
    public static LeaderboardTab Create()
    {
        var tab = new WorldLeaderboardController();
        tab.Build("World");
        return tab;
    }

    protected override IReadOnlyList<LeaderboardPlayer> GetRows() => Service.GetWorldLeaderboard();
}

public sealed class CountryLeaderboardController : PermanentLeaderboardController
{
    public static LeaderboardTab Create()
    {
        var tab = new CountryLeaderboardController();
        tab.Build("Country");
        return tab;
    }

    protected override IReadOnlyList<LeaderboardPlayer> GetRows() => Service.GetCountryLeaderboard();
}
