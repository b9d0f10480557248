namespace Modules.Contexts.Application.Backend;

/// <summary>One request to the backend.</summary>
public sealed class HttpRequestModel
{
    /// <summary>The body, before it becomes JSON; none for a GET.</summary>
    public object? PayloadAsObject { get; init; }
}
