using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public FeelingABTestConfig FeelingABTestConfig { get; set; } = new();
}
