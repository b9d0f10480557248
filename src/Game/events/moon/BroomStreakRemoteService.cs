using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.BroomStreak;

public sealed class BroomStreakRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<BroomStreakEventInfoResponse>> GetEventInfo(int eventType) => Post<BroomStreakEventInfoResponse>(
        at => at.BroomStreakEventInfoUrl, new BroomStreakEventInfoRequestModel { TournamentType = eventType });
}
