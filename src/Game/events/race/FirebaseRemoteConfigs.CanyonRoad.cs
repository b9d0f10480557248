using Modules.Contexts.Home.CanyonRoad;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public CanyonRoadConfigModel CanyonRoadConfigModel { get; set; } = new();
}
