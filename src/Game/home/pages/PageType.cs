namespace Modules.Contexts.Home.Pages;

/// <summary>The home screen's pages, from left to right.</summary>
public enum PageType
{
    Shop = 0,
    Leaderboard = 1,
    Home = 2,
    Journey = 3,
    Settings = 4,
}
