using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

public sealed class HttpProxyFactoryParams
{
    public int RetryCount { get; init; } = 3;

    public int TimeOut { get; init; } = 50;

    public int GlobalTimeOut { get; init; } = 50;

    /// <summary>Which of the two ways to send.</summary>
    public bool ShouldUseLibraryHttp { get; init; }

    /// <summary>For reading answers; none takes the usual ones.</summary>
    public JsonSerializerSettings? JsonSerializerSettings { get; init; }

    /// <summary>Who carries the token of the login.</summary>
    public TokenService? TokenService { get; init; }

    /// <summary>Only this host gets to know player and device.</summary>
    public required string BackendAddress { get; init; }

    /// <summary>Gets the token, too, if it is asked over https.</summary>
    public string LevelStoreAddress { get; init; } = "";
}

public static class HttpProxyFactory
{
    private static readonly JsonSerializerSettings DefaultSettings = new() { ContractResolver = new AnswerReader.Resolver() };

    public static JsonSerializerSettings GetDefaultJsonSerializerSettings() => new(DefaultSettings);

    public static IHttpRequestService CreateHttpRequestService(
        CancellationTokenSource cancellationTokenSource, JsonSerializerSettings jsonSerializerSettings, bool shouldUseLibraryHttp) =>
        shouldUseLibraryHttp
            ? new LibraryHttpRequestService(jsonSerializerSettings, cancellationTokenSource)
            : new PlatformWebRequestService(cancellationTokenSource, jsonSerializerSettings);

    /// <summary>For calls of a player who is not logged in yet.</summary>
    public static HttpProxy CreateForLogin(HttpProxyFactoryParams parameters) => Create(parameters, null);

    public static HttpProxy Create(HttpProxyFactoryParams parameters) => Create(parameters, parameters.TokenService);

    private static HttpProxy Create(HttpProxyFactoryParams parameters, TokenService? tokenService)
    {
        var source = new CancellationTokenSource();
        var settings = parameters.JsonSerializerSettings ?? GetDefaultJsonSerializerSettings();
        var proxy = new HttpProxy(
            source, tokenService, CreateHttpRequestService(source, settings, parameters.ShouldUseLibraryHttp), parameters.BackendAddress,
            parameters.LevelStoreAddress);
        proxy.CacheDeviceInfoHeaders();
        return proxy;
    }
}
