using Modules.Contexts.Home.DailyMission;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public DailyMissionConfigModel DailyMissionConfigModel { get; set; } = new();
}
