using Modules.Infrastructure;

namespace Modules.Contexts.Home.Profile;

/// <summary>The player's picture on the home page; leads to the profile.</summary>
public static class ProfileButton
{
    private const float Diameter = 1.5f;

    public static Button Create() => Kit.PictureButton(
        ProfileImageView.Create(Diameter), () => SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(ProfilePopup) }));
}
