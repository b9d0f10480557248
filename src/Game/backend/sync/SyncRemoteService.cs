using Modules.Contexts.Application.Backend;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Sync;

public sealed class SyncRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<string>> SyncUserDataAsync(SyncRequestModel model) => Post<string>(at => at.SyncUrl, model, tellsDevice: true);

    public Task<ApiResponse<GetDataResponse>> GetDataAsync() => Get<GetDataResponse>(at => at.GetDataUrl);

    public Task<ApiResponse<string>> DeleteUserDataAsync() => Delete<string>(at => at.DeleteDataUrl);

    public Task<ApiResponse<string>> ChangeProfileAsync(ChangeProfileRequestModel model) => Post<string>(at => at.ChangeProfileUrl, model);

    public Task<ApiResponse<FacebookSyncResponse>> FacebookSync(FacebookSyncRequestModel model) =>
        Post<FacebookSyncResponse>(at => at.FacebookLoginUrl, model);

    public Task<ApiResponse<string>> AckForceFetched() => Post<string>(at => at.AckForceFetchUrl, new JRaw("{}"));
}
