using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.MagicLab;

public sealed class MagicLabRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<MagicLabEventInfoResponse>> GetEventInfo(int eventType) => Post<MagicLabEventInfoResponse>(
        at => at.GetMagicLab, new MagicLabEventInfoRequestModel { TournamentType = eventType });
}
