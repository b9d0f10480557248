using Modules.Contexts.Home.BroomStreak;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public BroomStreakConfigModel BroomStreakConfigModel { get; set; } = new();
}
