using Modules.Contexts.Application.Backend;

namespace Modules.Contexts.Home.KeyBlaze;

public sealed class KeyBlazeRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
    : RemoteService(httpProxy, backendEnvironmentConfig)
{
    public Task<ApiResponse<KeyBlazeResponseModel>> SendRequest(KeyBlazeRequestModel request) =>
        Post<KeyBlazeResponseModel>(at => at.GetKeyBlazeUrl, request);
}
