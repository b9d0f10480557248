using Modules.Contexts.Home.WeeklyTournament;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public WeeklyTournamentConfigModel WeeklyTournamentConfigModel { get; set; } = new();
}
