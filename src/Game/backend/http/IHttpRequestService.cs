namespace Modules.Contexts.Application.Backend;

/// <summary>Sends requests. The two ways differ only in what they call a failure.</summary>
public interface IHttpRequestService
{
    Task<ApiResponse<T>> SendRequest<T>(HttpRequestModel httpRequestModel) where T : class;
}
