/*
 * Registers the profile's picture services and, through AtHome, adds the profile button to a home
 * screen at its ProfilePlace.
 */
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;

namespace Modules.Contexts.Home.Profile;

public static class Profiles
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingletonUsingInstance(new ProfileSpriteConfig());
        game.Services.RegisterSingleton<ProfileSpriteService>();
        game.AtHome.Add(home => home.HomeController.ProfilePlace.With(ProfileButton.Create()));
    }
}
