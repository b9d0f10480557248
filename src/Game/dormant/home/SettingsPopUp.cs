using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Settings;

/// <summary>The settings for screens from which their page is out of reach.</summary>
public sealed class SettingsPopUp : PopUp
{
    protected override UIElement Build() => Panel("Settings", SettingsController.Parts(new SettingsPopupFeedbackView()))
        .WithFriend(Icon("icons/cat-on-broom", 2), -2.9f).WithClose(Close);

    protected override void OnShow() => EventSender.Instance.SendSettingsImpressionEvent();
}
