using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

public enum HTTPMethods
{
    Delete = 0,
    Get = 1,
    Post = 2,
}

/// <summary>One request.</summary>
public sealed class HttpRequestModel : IRequest
{
    public Uri? Uri { get; init; }

    /// <summary>The body, before it becomes JSON; none for a GET.</summary>
    public object? PayloadAsObject { get; init; }

    public HTTPMethods HttpMethods { get; init; }

    public IReadOnlyDictionary<string, string>? Headers { get; init; }

    /// <summary>For the whole exchange, in seconds; 0 takes the usual limit.</summary>
    public float TimeoutInSeconds { get; init; }

    /// <summary>Ends the request before its answer came.</summary>
    public CancellationTokenSource? CancellationTokenSource { get; init; }
}
