using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

/// <summary>The usual way: answers keep their status, and whatever fails on this side is a 400 that says why.</summary>
public sealed class LibraryHttpRequestService(JsonSerializerSettings jsonSettings, CancellationTokenSource cancellationTokenSource)
    : IHttpRequestService
{
    public async Task<ApiResponse<T>> SendRequest<T>(HttpRequestModel httpRequestModel) where T : class
    {
        try
        {
            using var request = Exchange.Request(httpRequestModel, "X-Request-ViewId");
            var answer = await Exchange.Send(
                request, httpRequestModel.TimeoutInSeconds, endedBy: cancellationTokenSource, orBy: httpRequestModel.CancellationTokenSource);
            int status = (int)answer.Status;
            return status is (>= 200 and < 300) or 304
                ? new ApiResponse<T>(true, answer.StatusText, status, AnswerReader.Read<T>(answer, jsonSettings))
                : new ApiResponse<T>(false, answer.StatusText, status, null);
        }
        catch (Exception error)
        {
            return ApiResponse<T>.Fail($"{error.Message} {error.StackTrace}", 400);
        }
    }
}
