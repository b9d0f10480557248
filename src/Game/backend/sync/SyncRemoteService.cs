using Modules.Contexts.Application.Backend;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Sync;

public sealed class SyncRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
{
    private EnvironmentSettings Addresses => backendEnvironmentConfig.ProductionEnvironmentSettings;

    public Task<ApiResponse<string>> SyncUserDataAsync(SyncRequestModel model) =>
        httpProxy.Post<string>(new Uri(Addresses.SyncUrl), model, addDeviceInfoHeaders: true);

    public Task<ApiResponse<GetDataResponse>> GetDataAsync() => httpProxy.Get<GetDataResponse>(new Uri(Addresses.GetDataUrl));

    public Task<ApiResponse<string>> DeleteUserDataAsync() => httpProxy.Delete<string>(new Uri(Addresses.DeleteDataUrl), "");

    public Task<ApiResponse<string>> ChangeProfileAsync(ChangeProfileRequestModel model) =>
        httpProxy.Post<string>(new Uri(Addresses.ChangeProfileUrl), model);

    public Task<ApiResponse<FacebookSyncResponse>> FacebookSync(FacebookSyncRequestModel model) =>
        httpProxy.Post<FacebookSyncResponse>(new Uri(Addresses.FacebookLoginUrl), model);

    public Task<ApiResponse<string>> AckForceFetched() => httpProxy.Post<string>(new Uri(Addresses.AckForceFetchUrl), new JRaw("{}"));
}
