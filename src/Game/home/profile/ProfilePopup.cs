/*
 * Shows the player's portrait, name and wins in a panel that slides in from the left and leaves
 * the same way. Build puts the content together, Come and Go move the panel, and OnShow announces
 * the opening to the alert and finger views and to analytics. The Close button goes through
 * ClosePopup, which waits for no animation but ignores a tap during the way in.
 */
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Profile;

/// <summary>Who the player is, and what they have won.</summary>
public sealed class ProfilePopup : PopUp
{
    private const float PortraitSize = 3.4f;

    /// <summary>As high as the editor, which lies over it.</summary>
    private const float PictureHeight = 5.4f;

    private readonly ProfilePopupAnimationConfig _config = ProfilePopupAnimationConfig.Default;
    /// <summary>
    /// True from the start of Come until its sequence has run to the end, 0.35 s by default.
    /// </summary>
    private bool _isAnimating;

    /// <summary>Beyond the window's left edge.</summary>
    private static float Outside => -ContextsContainer.Get<IUIRoot>().GetScaleRatio().X * View.X / 2 - PanelView.Width;

    protected override UIElement Build()
    {
        var name = Fitted("", TextLook.Body, 5.2f);
        // Fills the label and keeps it right when the editor, which lies over this pop-up, saves
        // another name.
        name.Object.Add(new ProfileNameView { Text = name });
        return Panel("Profile",
            Stage(PictureHeight, Mood.Normal).With(ProfileImageView.Create(PortraitSize, isOwn: true)),
            ListRow(name, Space(), OpenEditProfilePopupButton.Create()),
            ProfilePopupGeneralStatsView.Create()).WithClose(ClosePopup);
    }

    protected override void OnShow()
    {
        SignalBus.Get<ProfilePopUpOpenedSignal>().Invoke();
        EventSender.Instance.SendProfileImpressionEvent();
    }

    protected override Sequence Come(GameObject panel)
    {
        _isAnimating = true;
        return Sequence.On(panel)
            .Append(panel.MoveLocalXTo(0, _config.Duration).From(Outside).With(_config.InCurve))
            .AppendCall(() => _isAnimating = false);
    }

    /// <summary>
    /// Has no From, so the panel leaves from where it stands.
    /// </summary>
    protected override Sequence Go(GameObject panel) =>
        Sequence.On(panel).Append(panel.MoveLocalXTo(Outside, _config.Duration).With(_config.OutCurve));

    private void ClosePopup()
    {
        // Sent before closing, so that the finger on the Edit button is gone before the panel
        // slides away.
        SignalBus.Get<ProfilePopUpClosingSignal>().Invoke();
        if (!_isAnimating)
            Close();
    }
}
