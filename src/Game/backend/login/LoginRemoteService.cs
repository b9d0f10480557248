namespace Modules.Contexts.Application.Backend;

public sealed class LoginRemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig)
{
    private const float Timeout = 3;

    public Task<ApiResponse<LoginResponse>> Login(string userId, string facebookId) =>
        httpProxy.Post<LoginResponse>(
            new Uri(backendEnvironmentConfig.ProductionEnvironmentSettings.LoginUrl), new LoginRequestModel(userId, facebookId),
            timeoutInSeconds: Timeout, connectionTimeOutInSeconds: 10, preventRequestIfNotAuthorized: false, addDeviceInfoHeaders: true);
}
