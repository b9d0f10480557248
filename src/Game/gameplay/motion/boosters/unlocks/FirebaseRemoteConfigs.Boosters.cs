using Modules.Contexts.GamePlay.Motion;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public BoostersIntroConfigModelV2 BoostersIntroConfigModelV2 { get; set; } = new();
}
