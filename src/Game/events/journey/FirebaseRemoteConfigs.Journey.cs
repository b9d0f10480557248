using Modules.Contexts.Home.Journey;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public JourneyConfigModel JourneyConfigModel { get; set; } = new();
}
