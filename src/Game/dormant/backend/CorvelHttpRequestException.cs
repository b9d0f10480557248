namespace Modules.Contexts.Application.Backend;

/// <summary>A failed call as an error, for services that pass it on to their caller.</summary>
public sealed class CorvelHttpRequestException(int statusCode, string message, string data) : Exception(message)
{
    public int StatusCode { get; } = statusCode;

    public new string Data { get; } = data;

    public bool IsStatusCodeTooEarly() => StatusCode == 425;

    public override string ToString() => $"Error: {Message}, Status Code: {StatusCode}, Data: {Data}";
}
