/*
 * Runs the leaderboard page: a tab bar over contents that are made on first choice, or a closed
 * page while the weekly tournament is locked. OnEnabled picks between the two each time the page
 * becomes active, and OnTabSelected shows the chosen content and hides the rest. Signals can
 * choose the week's tab from outside, even before the page is in sight. Whenever the week's tab is
 * really in view, a changed rank is marked as seen.
 */
using Engine.Scenes;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.WeeklyTournament;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>The page with its tabs. While the weekly tournament is locked, so are the others.</summary>
public sealed class LeaderboardController : Component
{
    /// <summary>
    /// The index of the week's entry in Tabs; whoever reorders Tabs must change this too.
    /// </summary>
    private const int Week = 0;

    private static readonly (string Name, Func<LeaderboardTab> Create)[] Tabs =
    [
        ("Week", WeeklyTournamentLeaderboardController.Create), ("World", WorldLeaderboardController.Create),
        ("Country", CountryLeaderboardController.Create),
    ];

    /// <summary>
    /// Runs parallel to Tabs: an entry is null until its tab is first chosen, and is kept from then
    /// on.
    /// </summary>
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

    private static WeeklyTournamentService Cup => ContextsContainer.Get<WeeklyTournamentService>();

    private static WeeklyTournamentStateService CupState => ContextsContainer.Get<WeeklyTournamentStateService>();

    public static GameObject Create()
    {
        var page = new LeaderboardController();
        return new GameObject("Page").With(page).Add(page._unlocked);
    }

    protected override void OnCreated()
    {
        SignalBus.Get<SelectWeeklyTournamentTabSignal>().Subscribe(SelectWeeklyTournamentTab);
        SignalBus.Get<SwipeScreenToIndexNavigationSignal>().Subscribe(OnPageSelected);
        SignalBus.Get<WeeklyTournamentLeaderboardDataFetchedSignal>().Subscribe(MarkSeenInSight);
    }

    /// <summary>Each time that the page comes in sight. The first time it has missed the signals that lead to it, so here all is chosen.</summary>
    protected override void OnEnabled()
    {
        bool isUnlocked = CupState.IsUnlocked();
        _unlocked.SetActive(isUnlocked);
        // The closed page is made at most once. It gets the first level only if the tournament is
        // enabled, so a disabled one yields null and the text without a level.
        if (isUnlocked)
            OnTabSelected();
        else if (_locked is null)
            Object.Add(_locked = ClosedLeaderboard.Create(CupState.GetConfig() is { IsTournamentEnable: true } config ? config.FirstLevelToShow : null));
        _locked?.SetActive(!isUnlocked);
    }

    /// <summary>The player arrives, and doesn't only fly over it to the next page: what he sees was chosen already.</summary>
    private void OnPageSelected(PageType page)
    {
        if (page == PageType.Leaderboard)
            MarkSeen();
    }

    /// <summary>
    /// Without the check for a locked page, OnTabSelected would make contents that the closed page
    /// stands in for. While the page is inactive only the choice is changed, and OnEnabled shows
    /// its content later.
    /// </summary>
    private void SelectWeeklyTournamentTab()
    {
        if (!CupState.IsUnlocked() || _tabs.Chosen == Week)
            return;
        _tabs.Choose(Week);
        if (IsActiveAndEnabled)
            OnTabSelected();
    }

    private void OnTabSelected()
    {
        // The others are hidden before the chosen one is shown, as they share one place. Tabs that
        // were never chosen are still null and are passed over.
        for (int i = 0; i < _contents.Length; i++)
            if (i != _tabs.Chosen)
                _contents[i]?.Hide();
        (_contents[_tabs.Chosen] ??= Make(_tabs.Chosen)).Show();
        MarkSeenInSight();
    }

    /// <summary>
    /// Being active is not enough, because the page can be active while the player swipes past it.
    /// Only when the menu's current page is the leaderboard does he look at it.
    /// </summary>
    private void MarkSeenInSight()
    {
        if (IsActiveAndEnabled && Object.GetAbove<SwipeMenuManager>() is { CurrentPage: PageType.Leaderboard })
            MarkSeen();
    }

    /// <summary>
    /// Does nothing on the other tabs or when the rank is unchanged, so it may be called from each
    /// signal without harm.
    /// </summary>
    private void MarkSeen()
    {
        if (_tabs.Chosen == Week && CupState.ShouldShowNewFeatureAlertView())
            Cup.OnWeeklyTournamentSeenByUser();
    }

    /// <summary>
    /// The content joins the page before Refit, so that the refit also reaches it. Without a
    /// WorldUIRoot above, the refit is left out.
    /// </summary>
    private LeaderboardTab Make(int index)
    {
        var content = Tabs[index].Create();
        _place.Add(content.Object);
        Object.GetAbove<WorldUIRoot>()?.Refit();
        return content;
    }
}
