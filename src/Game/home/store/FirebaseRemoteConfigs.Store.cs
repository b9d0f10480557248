/*
 * Adds the store's section to the remote configs, empty until set.
 */
using Modules.Contexts.Home.Store;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public StoreConfigModel StoreConfigModel { get; set; } = new();
}
