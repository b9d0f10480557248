using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Home.Store;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Pages;

/// <summary>One tab of the bar: what is pressed, what only the chosen one shows, and its icon, which stands higher then.</summary>
/// <param name="Corner">On the icon's upper right: a feature puts its badge there.</param>
public sealed record HomeTab(Button Button, GameObject ActiveView, GameObject Lift, GameObject Icon, GameObject Corner);

/// <summary>The bar below the pages: shows where the player is, and leads to the others. Visits to the store are reported from here.</summary>
public sealed class NavigationManager : Component
{
    private readonly Action[] _shows;
    private int _currentIndex = (int)PageType.Home;

    public NavigationManager() => _shows = [ShowShop, ShowLeaderboard, ShowHome, ShowJourney, ShowSettings];

    /// <summary>In the order of <see cref="PageType"/>.</summary>
    public required IReadOnlyList<HomeTab> Tabs { get; init; }

    public NavigationManagerAnimationConfig Config { get; init; } = new();

    public PageType Selected => (PageType)_currentIndex;

    public void Initialize() => SetSelectedIndexView(_currentIndex = (int)PageType.Home, playAnimation: false);

    public void ShowShop() => Show(PageType.Shop);

    public void ShowLeaderboard() => Show(PageType.Leaderboard);

    public void ShowHome() => Show(PageType.Home);

    public void ShowJourney() => Show(PageType.Journey);

    public void ShowSettings() => Show(PageType.Settings);

    /// <summary>The strip goes to a page.</summary>
    public void UpdateNavigation(PageType page) => _shows[(int)page]();

    protected override void OnEnabled()
    {
        SetSelectedIndexView(_currentIndex, playAnimation: false); // a level that began meanwhile has ended its motion halfway
        for (int i = 0; i < Tabs.Count; i++)
            Tabs[i].Button.OnSelectSuccessEvent += _shows[i];
        SignalBus.Get<OnSwipeScreenToIndexSignal>().Subscribe(UpdateNavigation);
    }

    protected override void OnDisabled()
    {
        for (int i = 0; i < Tabs.Count; i++)
            Tabs[i].Button.OnSelectSuccessEvent -= _shows[i];
        SignalBus.Get<OnSwipeScreenToIndexSignal>().Unsubscribe(UpdateNavigation);
    }

    private void Show(PageType page)
    {
        var before = Selected;
        if (before == PageType.Shop && page != PageType.Shop)
            EventSender.Instance.SendShopClosedEvent(StorePopUpSource.Navigation);
        _currentIndex = (int)page;
        SignalBus.Get<SwipeScreenToIndexNavigationSignal>().Invoke(page);
        if (page == PageType.Shop)
            EventSender.Instance.SendShopOpenedEvent(StorePopUpSource.Navigation);
        if (page != before)
            SetSelectedIndexView((int)page, playAnimation: true);
    }

    private void SetSelectedIndexView(int index, bool playAnimation)
    {
        for (int i = 0; i < Tabs.Count; i++)
        {
            Tweens.KillAll(Tabs[i].ActiveView);
            Tabs[i].ActiveView.Transform.LocalPosition = default;
            Tabs[i].ActiveView.SetActive(i == index);
            Raise(Tabs[i].Lift, i == index, playAnimation ? Config.IconRiseDuration : 0);
        }

        if (playAnimation)
            Tabs[index].ActiveView.MoveLocalTo(default, Config.IconRiseDuration).From(new Vector3(0, -Config.TabRise, 0)).With(Ease.OutBack);
        PlayPunchScale(Tabs[index].Icon, playAnimation);
    }

    private void Raise(GameObject icon, bool isChosen, float seconds)
    {
        var place = new Vector3(0, isChosen ? Config.IconRise : 0, 0);
        float scale = isChosen ? Config.IconGrowth : 1;
        Tweens.KillAll(icon);
        if (seconds == 0)
            icon.Scaled(scale).Transform.LocalPosition = place;
        else if (icon.Transform.LocalPosition != place)
        {
            icon.MoveLocalTo(place, seconds).With(Ease.OutBack);
            icon.ScaleTo(scale, seconds).With(Ease.OutBack);
        }
    }

    private void PlayPunchScale(GameObject target, bool playAnimation)
    {
        foreach (var tab in Tabs)
        {
            Tweens.KillAll(tab.Icon);
            tab.Icon.Scaled(1);
        }

        if (playAnimation)
            target.PunchScale(Config.PunchScale, Config.PunchDuration, Config.PunchVibrato, Config.PunchElasticity);
    }
}
