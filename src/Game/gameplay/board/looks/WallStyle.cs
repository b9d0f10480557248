using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

public enum WallStyle
{
    /// <summary>Clipped hedges round green lawns.</summary>
    Hedge,

    /// <summary>Low stone walls round paved squares.</summary>
    Stone,
}

public static class WallStyles
{
    /// <summary>What the deployment has chosen.</summary>
    public static WallStyle Chosen =>
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.FeelingABTestConfig.IsNewWallEnabled ? WallStyle.Stone : WallStyle.Hedge;
}
