using Modules.Contexts.GamePlay.Teaching;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public HintConfigModel HintConfigModel { get; set; } = new();

    public TutorialConfigModel TutorialConfigModel { get; set; } = new();

    public CollectibleTutorialConfigModel CollectibleTutorialConfigModel { get; set; } = new();
}
