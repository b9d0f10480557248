using Modules.Contexts.Application.Features;

namespace Modules.Contexts.Home.Leaderboards;

public static class Leaderboards
{
    public static void Install(GameFeatures game) => game.Services.RegisterSingleton<ProfileSpriteCacheService>();
}
