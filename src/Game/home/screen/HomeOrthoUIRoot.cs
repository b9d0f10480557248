using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Home.Lobby;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Screen;

/// <summary>All of the home screen: five pages above one bar. Its edges can slide out, to leave the stage to something else.</summary>
public sealed class HomeOrthoUIRoot : OrthoUIRoot
{
    private HomeAnimationsConfig _homeAnimationsConfig = null!;
    private Vector3 _bottomPanelInitialPosition;

    public required HomeController HomeController { get; init; }

    public required Transform BottomPanel { get; init; }

    /// <summary>Where the features of the home page have their buttons.</summary>
    public required LobbyButtonsPositionManager LobbyButtons { get; init; }

    /// <summary>In the order of <see cref="PageType"/>.</summary>
    public required SwipePageController[] Pages { get; init; }

    /// <summary>For the feature that a page belongs to: <c>home.Page(PageType.Shop).Content = () => …</c>.</summary>
    public SwipePageController Page(PageType page) => Pages[(int)page];

    /// <summary>The tab of the bar that leads there: <c>home.Tab(PageType.Leaderboard).Corner.Add(badge)</c>.</summary>
    public HomeTab Tab(PageType page) => BottomPanel.Object.Get<NavigationManager>()!.Tabs[(int)page];

    public override void Initialize()
    {
        _bottomPanelInitialPosition = BottomPanel.LocalPosition;
        _homeAnimationsConfig = ContextsContainer.Get<HomeAnimationsConfig>();
        HomeController.Initialize();
    }

    public void HideHomeUI()
    {
        var outside = _bottomPanelInitialPosition - new Vector3(0, _homeAnimationsConfig.UIOutsideOffset, 0);
        Sequence.On(Object)
            .Append(BottomPanel.Object.MoveLocalTo(outside, _homeAnimationsConfig.UIHideDuration).With(_homeAnimationsConfig.UIHideCurve))
            .Join(HomeController.HideUI());
    }

    public void ShowHomeUI()
    {
        Sequence.On(Object)
            .Append(BottomPanel.Object.MoveLocalTo(_bottomPanelInitialPosition, _homeAnimationsConfig.UIShowDuration)
                .With(_homeAnimationsConfig.UIShowCurve))
            .Join(HomeController.ShowUI());
    }
}
