using System.Numerics;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Contexts.Home.Journey;
using Modules.Contexts.Home.Pages;
using Modules.Contexts.Home.Screen;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class PageTests : GameRun
{
    private const float PixelsOfUnit = 50;

    private static HomeOrthoUIRoot Home => (HomeOrthoUIRoot)ContextsContainer.Get<IUIRoot>();

    private static SwipeMenuManager Menu => Home.Object.GetBelow<SwipeMenuManager>()!;

    private static PageType Tab => Home.Object.GetBelow<NavigationManager>()!.Selected;

    /// <summary>The pages that are drawn at the moment.</summary>
    private static IEnumerable<PageType> InSight => Enum.GetValues<PageType>().Where(page => Home.Page(page).Object.IsActive);

    [Fact]
    public void A_tap_leads_to_a_page_and_visits_to_the_store_are_reported()
    {
        Start(24);
        List<string> reports = [];
        LocalReports.Current.Written += report =>
        {
            if (report.Name.StartsWith("shop", StringComparison.Ordinal))
                reports.Add($"{report.Name} {report.Values.First(value => value.Key == "source").Value}");
        };
        Game.TapButton("icons/nav-shop");
        Assert.Equal([PageType.Leaderboard, PageType.Home], InSight); // it is on its way in the same frame
        Game.Run(1);
        Assert.Equal([PageType.Shop], InSight);

        Game.TapButton("icons/nav-leaderboard");
        Game.Run(1);
        Assert.Equal([PageType.Leaderboard], InSight);
        Assert.Equal(["shop_opened Navigation", "shop_closed Navigation"], reports);
    }

    [Theory]
    [InlineData(PageType.Home, 1, 0, 4, PageType.Leaderboard)]
    [InlineData(PageType.Home, -1, 0, 4, PageType.Journey)]
    [InlineData(PageType.Home, 1, 1.5f, 4, PageType.Home)] // a list has the drags up and down
    [InlineData(PageType.Home, 4, 0, 200, PageType.Home)] // let go slowly it goes back to the nearest
    [InlineData(PageType.Home, 7, 0, 250, PageType.Leaderboard)]
    [InlineData(PageType.Settings, -3, 0, 4, PageType.Settings)]
    [InlineData(PageType.Shop, 3, 0, 4, PageType.Shop)]
    public void A_flick_leads_to_the_next_page(PageType from, float x, float y, int frames, PageType to)
    {
        Start(24);
        SignalBus.Get<SwipeScreenToIndexSignal>().Invoke(from);
        Game.Run(1);
        Drag(new Vector2(x, y), frames);
        Game.Run(1);

        Assert.Equal((to, to), (Menu.CurrentPage, Tab));
        Assert.Equal([to], InSight);
    }

    [Fact]
    public void A_finger_on_the_strip_never_leaves_it_between_two_pages()
    {
        Start(24);
        Game.TapButton("icons/nav-settings");
        Game.Run(0.03);
        Drag(default, frames: 1); // stops it on its way
        Game.Run(1);
        Assert.Equal([PageType.Settings], InSight);

        World.Pointer.Press(new Vector2(100, 500));
        Host.Step();
        World.Pointer.Move(new Vector2(400, 500));
        Host.Step();
        using (new InputBlock())
            Game.Run(1);
        Assert.Equal([PageType.Journey], InSight);
    }

    [Fact]
    public void A_click_that_slips_a_little_is_still_a_click()
    {
        Start(24);
        var portrait = World.Camera!.WorldToScreen(Home.HomeController.ProfilePlace.Transform.Position);
        var place = new Vector2(portrait.X, portrait.Y);
        World.Pointer.Press(place);
        Host.Step();
        World.Pointer.Move(place + new Vector2(8, 2));
        Host.Step();
        World.Pointer.Release(place + new Vector2(8, 2));
        Game.Run(1);
        Assert.True(ContextsContainer.Get<IPopUpService>().IsAnyPopUpOpen);
        Assert.Equal(PageType.Home, Tab);
    }

    [Fact]
    public void A_short_look_at_another_page_leaves_the_bar_alone()
    {
        Start(24);
        SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Journey);
        Assert.Equal([PageType.Journey], InSight);
        Assert.Equal(PageType.Home, Tab);
        Assert.NotEmpty(Home.Page(PageType.Journey).Object.Children);

        World.Screen.Resize(1200, 700);
        Host.Step();
        Assert.Equal([PageType.Journey], InSight);
    }

    [Fact]
    public void A_page_that_fails_can_be_left()
    {
        ExpectFailure("no goods today");
        Start(24, null, game => game.AtHome.Add(home => home.Page(PageType.Shop).Content = () => throw new InvalidOperationException("no goods today")));
        Game.TapButton("icons/nav-shop");
        Game.Run(1);
        Game.TapButton("icons/nav-home");
        Game.Run(1);
        Assert.Equal([PageType.Home], InSight);
    }

    [Fact]
    public void The_marker_of_the_journey_finds_its_place_however_short_the_look_was()
    {
        Start(24);
        Game.TapButton("icons/nav-journey");
        Game.Run(1);
        var marker = Home.Object.GetBelow<JourneyProgressIndicatorController>()!;
        var place = marker.Transform.LocalPosition;
        for (int i = 0; i < 3; i++)
        {
            SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Home);
            SignalBus.Get<SwipeScreenToIndexImmediatelySignal>().Invoke(PageType.Journey);
            Game.Run(0.1);
        }

        Game.Run(1);
        Assert.Equal((place, Vector3.One), (marker.Transform.LocalPosition, marker.Transform.LocalScale));
    }

    [Fact]
    public void Whoever_plays_from_another_page_comes_back_to_home()
    {
        Start(10); // the leaderboards are still locked
        Game.TapButton("icons/nav-leaderboard");
        Game.Run(1);
        Game.TapButton("Play");
        Settle();
        Assert.True(ContextsContainer.IsGamePlayContext);

        CommandExecutor.QueueCommand(new GamePlaySceneToHomeSceneCommand());
        Settle();
        Game.Run(1);
        Assert.Equal([PageType.Home], InSight);
        Assert.Equal(PageType.Home, Tab);
        var bar = Home.Object.GetBelow<NavigationManager>()!;
        var raised = bar.Tabs.Select(tab => tab.Lift.Transform.LocalPosition.Y);
        Assert.Equal([0, 0, bar.Config.IconRise, 0, 0], raised);
        Assert.Equal(default, bar.Tabs[(int)PageType.Home].ActiveView.Transform.LocalPosition);
    }

    private void Drag(Vector2 way, int frames)
    {
        var start = new Vector2(way.X > 0 ? 80 : 460, 480);
        World.Pointer.Press(start);
        Host.Step();
        for (int i = 1; i <= frames; i++)
        {
            World.Pointer.Move(start + way * PixelsOfUnit * i / frames);
            Host.Step();
        }

        World.Pointer.Release(start + way * PixelsOfUnit);
        Host.Step();
    }
}
