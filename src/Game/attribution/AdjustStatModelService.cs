/*
 * Looks up event tokens in the milestone lists of the remote configuration.
 */
using Modules.Contexts.Application.RemoteConfig;

namespace Modules.Contexts.Application.Attribution;

/// <summary>Finds the name of a milestone; empty if it is none.</summary>
public sealed class AdjustStatModelService(RemoteConfigs remoteConfigs)
{
    /// <summary>
    /// Read anew at each call, so a configuration that is replaced later takes effect.
    /// </summary>
    private AdjustStatConfigModel Config => remoteConfigs.FirebaseRemoteConfigs.AdjustStatConfigModel;

    /// <summary>
    /// Only the exact level matches, and of duplicates the first one counts.
    /// </summary>
    public string GetEventTokenByLevel(int level) => Config.LevelStatModels.Find(stat => stat.ReachedLevel == level)?.EventToken ?? "";

    public string GetEventTokenByIAPId(string productId) => Config.IAPStatModels.Find(stat => stat.ProductId == productId)?.EventToken ?? "";
}
