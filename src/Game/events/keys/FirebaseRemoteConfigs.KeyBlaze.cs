using Modules.Contexts.Home.KeyBlaze;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public KeyBlazeConfigModel KeyBlazeConfigModel { get; set; } = new();
}
