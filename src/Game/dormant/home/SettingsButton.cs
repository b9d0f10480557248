/*
 * Creates an icon button that opens the settings by sending the popup's class name over the
 * SignalBus.
 */
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Settings;

public static class SettingsButton
{
    public static Button Create() => Kit.PictureButton(
        Kit.Icon("icons/nav-settings"), () => SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(SettingsPopUp) }));
}
