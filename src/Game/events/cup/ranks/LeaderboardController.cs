using Engine.Scenes;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>The page with its tabs. While the weekly tournament is locked, so are the others.</summary>
public sealed class LeaderboardController : Component
{
    private static readonly (string Name, Func<LeaderboardTab> Create)[] Tabs =
        [("World", WorldLeaderboardController.Create), ("Country", CountryLeaderboardController.Create)];

    private readonly LeaderboardTab?[] _contents = new LeaderboardTab?[Tabs.Length];
    private readonly GameObject _place = new("Content");
    private readonly TabBar _tabs;
    private readonly GameObject _unlocked;
    private GameObject? _locked;

    private LeaderboardController()
    {
        _tabs = Kit.Tabs(_ => OnTabSelected(), [.. Tabs.Select(tab => tab.Name)]);
        _unlocked = new GameObject("Unlocked").Add(
            _place, new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Leaderboard")), new GameObject("Tabs").At(0, LeaderboardPage.TabsY).With(_tabs));
    }

    public static GameObject Create()
    {
        var page = new LeaderboardController();
        return new GameObject("Page").With(page).Add(page._unlocked);
    }

    /// <summary>Each time that the page comes in sight.</summary>
    protected override void OnEnabled() => UpdateView();

    private void UpdateView()
    {
        var config = ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.WeeklyTournamentConfigModel;
        bool isUnlocked = config.IsTournamentEnable && ContextsContainer.Get<IPlayerService>().GetLevel() >= config.FirstLevelToShow;
        _unlocked.SetActive(isUnlocked);
        if (isUnlocked)
            OnTabSelected();
        else if (_locked is null)
            Object.Add(_locked = ClosedPages.Leaderboard(config.IsTournamentEnable ? config.FirstLevelToShow : null));
        _locked?.SetActive(!isUnlocked);
    }

    private void OnTabSelected()
    {
        for (int i = 0; i < _contents.Length; i++)
            if (i != _tabs.Chosen)
                _contents[i]?.Hide();
        (_contents[_tabs.Chosen] ??= Make(_tabs.Chosen)).Show();
    }

    private LeaderboardTab Make(int index)
    {
        var content = Tabs[index].Create();
        _place.Add(content.Object);
        Object.GetAbove<WorldUIRoot>()?.Refit();
        return content;
    }
}
