using Modules.Contexts.Application.Ads;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public AdConfigModel AdConfigModel { get; set; } = new();

    public AdConfigModelFromBackend AdConfigModelFromBackend { get; set; } = new();
}
