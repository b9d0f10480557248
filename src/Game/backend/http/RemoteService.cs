using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>
/// A feature's calls to the backend, each one line: <c>Post&lt;KeyAnswer&gt;(at => at.GetKeyBlazeUrl, new KeyQuestion())</c>. They never throw.
/// </summary>
public abstract class RemoteService(HttpProxy httpProxy, BackendEnvironmentConfig backendEnvironmentConfig) : IRestartableService
{
    private CancellationTokenSource? _calls;

    public void Initialize() => _calls = new CancellationTokenSource();

    public void Dispose() => _calls?.Cancel();

    /// <summary>Calls under way end as failed. Done before a claim, so that no older answer takes back what the claim brings.</summary>
    public void CancelRequests()
    {
        Dispose();
        Initialize();
    }

    protected Task<ApiResponse<T>> Get<T>(Func<EnvironmentSettings, string> address) where T : class =>
        Send(address, uri => httpProxy.Get<T>(uri, _calls));

    protected Task<ApiResponse<T>> Post<T>(
        Func<EnvironmentSettings, string> address, object body, bool onlyIfLoggedIn = true, bool tellsDevice = false) where T : class =>
        Send(address, uri => httpProxy.Post<T>(
            uri, body, _calls, preventRequestIfNotAuthorized: onlyIfLoggedIn, addDeviceInfoHeaders: tellsDevice));

    protected Task<ApiResponse<T>> Delete<T>(Func<EnvironmentSettings, string> address) where T : class =>
        Send(address, uri => httpProxy.Delete<T>(uri, "", _calls));

    private Task<ApiResponse<T>> Send<T>(Func<EnvironmentSettings, string> address, Func<Uri, Task<ApiResponse<T>>> send) where T : class =>
        Uri.TryCreate(address(backendEnvironmentConfig.ProductionEnvironmentSettings), UriKind.Absolute, out var uri)
            ? send(uri)
            : Task.FromResult(ApiResponse<T>.Fail("error: The backend's address is none."));
}
