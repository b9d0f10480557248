/*
 * Slides the bottom panel out and back in step with the parts that HomeController moves, by
 * joining the controller's sequence to its own. Initialize stores the panel's resting place and
 * initializes the controller too, so it must run before HideHomeUI or ShowHomeUI.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.UI;

/// <summary>All of the home screen. Its edges can slide out, to leave the stage to something else.</summary>
public sealed class HomeOrthoUIRoot : OrthoUIRoot
{
    private HomeAnimationsConfig _homeAnimationsConfig = null!;
    private Vector3 _bottomPanelInitialPosition;

    public required HomeController HomeController { get; init; }

    public required Transform BottomPanel { get; init; }

    public override void Initialize()
    {
        _bottomPanelInitialPosition = BottomPanel.LocalPosition;
        _homeAnimationsConfig = ContextsContainer.Get<HomeAnimationsConfig>();
        HomeController.Initialize();
    }

    public void HideHomeUI()
    {
        // The panel leaves downwards by the same offset that HomeController uses. Counting from
        // the stored place keeps repeated hides from adding up.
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
