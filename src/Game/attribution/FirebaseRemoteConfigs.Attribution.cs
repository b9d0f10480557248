/*
 * Adds the milestone lists to the remote configuration, empty until one is set.
 */
using Modules.Contexts.Application.Attribution;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public AdjustStatConfigModel AdjustStatConfigModel { get; set; } = new();
}
