using Modules.Contexts.Application.Backend;
using Modules.Contexts.Home.BroomStreak;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>No backend has an address for the tower yet, so each call fails before anything is sent.</summary>
public sealed class TowerWinStreakRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<BroomStreakEventInfoResponse>> GetEventInfo(int eventType) =>
        Post<BroomStreakEventInfoResponse>(_ => "", new BroomStreakEventInfoRequestModel { TournamentType = eventType });
}
