using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>
/// Every call to the backend goes through here. It never throws and never repeats a call, and one limit holds for all of it, connecting
/// included. The device's headers go to the backend's own address only, the token of the login also to the authors' level store.
/// </summary>
public sealed class HttpProxy(
    CancellationTokenSource cancellationTokenSource, TokenService? tokenService, IHttpRequestService httpRequestService, string backendAddress,
    string levelStoreAddress = "")
    : IInitializable, IDisposable
{
    private readonly string _backend = HostOf(new Uri(backendAddress));

    /// <summary>None where the token could be read on its way.</summary>
    private readonly string? _levelStore =
        Uri.TryCreate(levelStoreAddress, UriKind.Absolute, out var store) && store.Scheme == Uri.UriSchemeHttps ? HostOf(store) : null;

    private Dictionary<string, string> _deviceHeaders = [];

    /// <summary>Also known later than the first call: who the player is.</summary>
    public void Initialize() => CacheDeviceInfoHeaders();

    public void Dispose() => cancellationTokenSource.Cancel();

    public Task<ApiResponse<T>> Get<T>(
        Uri uri, CancellationTokenSource? cancellationTokenSource = null, float timeoutInSeconds = 5, int retryCount = 0,
        float connectionTimeOutInSeconds = 2, bool preventRequestIfNotAuthorized = true) where T : class =>
        Send<T>(HTTPMethods.Get, uri, null, cancellationTokenSource, timeoutInSeconds, preventRequestIfNotAuthorized, GetHeaders(uri, false));

    public Task<ApiResponse<T>> GetWithoutHeaders<T>(
        Uri uri, CancellationTokenSource? cancellationTokenSource = null, float timeoutInSeconds = 5, int retryCount = 0,
        float connectionTimeOutInSeconds = 2, bool preventRequestIfNotAuthorized = true) where T : class =>
        Send<T>(HTTPMethods.Get, uri, null, cancellationTokenSource, timeoutInSeconds, preventRequestIfNotAuthorized, null);

    public Task<ApiResponse<T>> Post<T>(
        Uri uri, object payloadAsObject, CancellationTokenSource? cancellationTokenSource = null, float timeoutInSeconds = 5, int retryCount = 0,
        float connectionTimeOutInSeconds = 2, bool preventRequestIfNotAuthorized = true, bool addDeviceInfoHeaders = false) where T : class =>
        Send<T>(
            HTTPMethods.Post, uri, payloadAsObject, cancellationTokenSource, timeoutInSeconds, preventRequestIfNotAuthorized,
            GetHeaders(uri, addDeviceInfoHeaders));

    public Task<ApiResponse<T>> Delete<T>(
        Uri uri, object? payloadAsObject = null, CancellationTokenSource? cancellationTokenSource = null, float timeoutInSeconds = 5,
        int retryCount = 0, float connectionTimeOutInSeconds = 2, bool preventRequestIfNotAuthorized = true) where T : class =>
        Send<T>(
            HTTPMethods.Delete, uri, payloadAsObject, cancellationTokenSource, timeoutInSeconds, preventRequestIfNotAuthorized,
            GetHeaders(uri, false));

    internal void CacheDeviceInfoHeaders() => _deviceHeaders = DeviceHeaders.Create();

    private Task<ApiResponse<T>> Send<T>(
        HTTPMethods method, Uri uri, object? payload, CancellationTokenSource? endedBy, float seconds, bool onlyIfLoggedIn,
        Dictionary<string, string>? headers) where T : class
    {
        if (onlyIfLoggedIn && string.IsNullOrEmpty(tokenService?.AccessToken))
            return Task.FromResult(ApiResponse<T>.Fail("", (int)ClientStatusCode.RequestBlockedDueToUnauthorized));
        return httpRequestService.SendRequest<T>(new HttpRequestModel
        {
            HttpMethods = method,
            Uri = uri,
            PayloadAsObject = payload,
            CancellationTokenSource = endedBy,
            TimeoutInSeconds = seconds,
            Headers = headers,
        });
    }

    private static string HostOf(Uri address) => address.GetComponents(UriComponents.SchemeAndServer, UriFormat.Unescaped);

    private Dictionary<string, string>? GetHeaders(Uri uri, bool addDeviceInfoHeaders)
    {
        string host = HostOf(uri);
        if (host != _backend && host != _levelStore)
            return null;
        var headers = addDeviceInfoHeaders && host == _backend ? new Dictionary<string, string>(_deviceHeaders) : [];
        if (tokenService?.AccessToken is { Length: > 0 } token)
            (headers["Authorization"], headers[Exchange.ContentType]) = ("Bearer " + token, Exchange.JsonType);
        return headers;
    }
}
