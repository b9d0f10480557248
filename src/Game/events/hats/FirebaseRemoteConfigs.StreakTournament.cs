/*
 * Holds the tournament's settings, starting from a model with everything off.
 */
using Modules.Contexts.Home.StreakTournament;

namespace Modules.Contexts.Application.RemoteConfig;

public sealed partial class FirebaseRemoteConfigs
{
    public StreakTournamentConfigModel StreakTournamentConfigModel { get; set; } = new();
}
