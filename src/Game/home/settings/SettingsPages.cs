/*
 * Registers the publisher's pages as a shared service and gives home its settings page. The page
 * is passed as a factory, so nothing is built during installation.
 */
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Home.Pages;

namespace Modules.Contexts.Home.Settings;

public static class SettingsPages
{
    public static void Install(GameFeatures game)
    {
        game.Services.RegisterSingletonUsingInstance(DefaultConfigs.Load<PublisherPages>());
        game.AtHome.Add(home => home.Page(PageType.Settings).Content = SettingsController.Create);
    }
}
