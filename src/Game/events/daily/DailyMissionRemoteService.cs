using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.DailyMission;

public sealed class DailyMissionRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<DailyMissionResponseModel>> SendRequest(DailyMissionRequestModel request) =>
        Post<DailyMissionResponseModel>(at => at.GetDailyMissionUrl, request);
}
