namespace Modules.Contexts.Application.Backend;

/// <summary>How one call ended. A call never throws: whatever went wrong is a status here.</summary>
public sealed class ApiResponse<T>(bool success, string message, int statusCode, T? data)
    where T : class
{
    public const int NotAvailableStatusCode = 425;

    /// <summary>An answer without content is no success.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNullWhen(true, nameof(Data))]
    public bool Success => success && Data is not null;

    public string Message { get; } = message;

    public int StatusCode { get; } = statusCode;

    public T? Data { get; } = data;

    public static ApiResponse<T> Ok(T? data, string message = "") => new(true, message, 200, data);

    public static ApiResponse<T> Fail(string message, int statusCode = -1) => new(false, message, statusCode, null);

    /// <summary>The backend has no such offer or event for the player now. Features treat this apart from failures.</summary>
    public bool IsNotAvailable() => StatusCode == NotAvailableStatusCode;
}

/// <summary>Statuses that no server sends: the game itself ended the call.</summary>
public enum ClientStatusCode
{
    RequestBlockedDueToUnauthorized = 900,
    RequestException = 901,
    UnexpectedRequestException = 902,
    RequestCreationException = 903,
    RequestCancelledException = 904,
}
