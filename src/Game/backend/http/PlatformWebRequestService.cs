using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

/// <summary>The plain way: every success is a 200, and what fails on this side has a status of its own.</summary>
public sealed class PlatformWebRequestService(CancellationTokenSource cancellationTokenSource, JsonSerializerSettings jsonSettings)
    : IHttpRequestService
{
    private const int NoAnswer = 0;

    public async Task<ApiResponse<T>> SendRequest<T>(HttpRequestModel httpRequestModel) where T : class
    {
        HttpRequestMessage request;
        try
        {
            request = Exchange.Request(httpRequestModel, "X-Request-Id");
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(error);
            return Fail<T>(ClientStatusCode.RequestCreationException);
        }

        using (request)
            return await Send<T>(request, httpRequestModel);
    }

    private async Task<ApiResponse<T>> Send<T>(HttpRequestMessage request, HttpRequestModel model) where T : class
    {
        try
        {
            var answer = await Exchange.Send(
                request, MathF.Ceiling(model.TimeoutInSeconds), endedBy: model.CancellationTokenSource ?? cancellationTokenSource);
            return (int)answer.Status is >= 200 and < 300
                ? ApiResponse<T>.Ok(AnswerReader.Read<T>(answer, jsonSettings))
                : ApiResponse<T>.Fail("", (int)answer.Status);
        }
        catch (HttpRequestException)
        {
            return ApiResponse<T>.Fail("", NoAnswer);
        }
        catch (Exception)
        {
            return Fail<T>(ClientStatusCode.UnexpectedRequestException);
        }
    }

    private static ApiResponse<T> Fail<T>(ClientStatusCode status) where T : class => ApiResponse<T>.Fail("", (int)status);
}
