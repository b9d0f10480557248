/*
 * Builds the settings page of home and the controls on it. Create wraps the controls in a panel on
 * a wall, while Parts makes the bare controls, so that a pop-up can hold the same ones. The
 * feedback view is shared: its rows go into the panel, and the controller living on the page
 * refreshes that same view whenever the context changes.
 */
using Engine.Scenes;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Home.Pages;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Settings;

/// <summary>The settings page of home.</summary>
public sealed class SettingsController : Component
{
    private const float PanelTop = 3.9f;

    /// <summary>
    /// Must be the instance handed to Parts, or OnCreated would refresh rows that nobody sees.
    /// </summary>
    private readonly SettingsPopupFeedbackView _feedback = new();

    public static GameObject Create()
    {
        var settings = new SettingsController();
        var panel = Panel("", Parts(settings._feedback)).WithFriend(HeroCar("purple", 4.4f, isAsleep: true));
        return PageLook.Wall().With(settings).Add(
            new GameObject("Title").At(0, PageLook.TitleY).With(Plate("Settings")), PageLook.FromTop(panel, PanelTop));
    }

    /// <summary>All that can be set, for page and pop-up.</summary>
    public static UIElement?[] Parts(SettingsPopupFeedbackView feedback)
    {
        // The Facebook button takes two of these and 0.3 more, 5.4 in all.
        const float SmallWidth = 2.55f;
        // Must be registered before the first call, which SettingsPages.Install does. An empty
        // support address leaves its place in the row null, so no Support button is made.
        var pages = ContextsContainer.Get<PublisherPages>();
        return
        [
            .. feedback.Rows,
            SwitchRow("icons/bell", "Reminders", Switch(
                ContextsContainer.Get<NotificationService>().GetNotificationPreference(), SignalBus.Get<NotificationPreferenceChangedSignal>().Invoke)),
            Row(
                QuietButton("Privacy", pages.OpenPrivacy, SmallWidth),
                QuietButton("Terms", pages.OpenTerms, SmallWidth),
                pages.SupportMailAddress.Length == 0 ? null : QuietButton("Support", pages.WriteToSupport, SmallWidth)),
            FacebookButton.Create(2 * SmallWidth + 0.3f),
            UserIdView.Create(),
        ];
    }

    /// <summary>In play they can be changed too.</summary>
    protected override void OnCreated() => SignalBus.Get<ContextChangedSignal>().Subscribe(_feedback.Refresh);
}
