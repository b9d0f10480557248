using Modules.Contexts.Home.MagicLab;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public MagicLabConfigModel MagicLabConfigModel { get; set; } = new();
}
