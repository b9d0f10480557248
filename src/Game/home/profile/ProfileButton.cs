using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Profile;

/// <summary>The player's picture on the home page; leads to the profile. Whoever has a given name still finds a mark on it.</summary>
public static class ProfileButton
{
    private const float Diameter = 1.5f;

    public static Button Create()
    {
        var picture = ProfileImageView.Create(Diameter);
        picture.Object.Add(new GameObject("Alert").At(0.54f, 0.5f).With(new ProfileAlertView { Badge = Kit.Picture("players/badge-alert") }));
        return Kit.PictureButton(picture, () => SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = nameof(ProfilePopup) }));
    }
}
