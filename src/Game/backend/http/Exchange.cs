using System.Net;
using System.Text;
using Engine.Hosting;
using Modules.Contexts.Application.Backend.Local;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>What came back.</summary>
public sealed record HttpAnswer(HttpStatusCode Status, string StatusText, byte[] Body)
{
    public string Text => Encoding.UTF8.GetString(Body);
}

/// <summary>
/// One request and its answer, on the game's thread and in game time. Both the wait and the answer are bounded, reading included; whoever
/// talks to the network talks through here.
/// </summary>
public static class Exchange
{
    internal const string ContentType = "Content-Type", JsonType = "application/json";

    private const int LargestAnswer = 16_000_000; // 120 level files are less than half of it
    private const double UsualSeconds = 60;

    private static readonly PerGame<HttpMessageInvoker> Network = new(() => new HttpMessageInvoker(new SocketsHttpHandler
    {
        AllowAutoRedirect = false, // another host would get what was meant for this one
        UseCookies = false,
        AutomaticDecompression = DecompressionMethods.All,
    }));

    private static readonly PerGame<HttpMessageInvoker> Inside = new(() => new HttpMessageInvoker(BuiltInBackend.Current));

    public static HttpRequestMessage Request(HttpRequestModel model, string idHeader)
    {
        var request = new HttpRequestMessage(
            model.HttpMethods switch
            {
                HTTPMethods.Delete => HttpMethod.Delete,
                HTTPMethods.Get => HttpMethod.Get,
                HTTPMethods.Post => HttpMethod.Post,
                _ => throw new ArgumentException($"HTTP method {model.HttpMethods} is not supported.", nameof(model)),
            },
            model.Uri);
        // As they are: all are made by the game, and taking them apart takes longer than all the rest.
        request.Headers.TryAddWithoutValidation("Cache-Control", "no-cache");
        request.Headers.TryAddWithoutValidation(idHeader, Guid.NewGuid().ToString());
        foreach (var (name, value) in model.Headers ?? new Dictionary<string, string>())
            request.Headers.TryAddWithoutValidation(name, value);
        if (model.PayloadAsObject is { } payload)
            request.Content = new StringContent(Json.Write(payload), Encoding.UTF8, JsonType);
        else if (model.Headers?.TryGetValue(ContentType, out string? type) == true)
            (request.Content = new ByteArrayContent([])).Headers.TryAddWithoutValidation(ContentType, type); // only a body can carry it, if an empty one
        return request;
    }

    /// <exception cref="TimeoutException">The time is over.</exception>
    /// <exception cref="OperationCanceledException">One of the sources ended it.</exception>
    /// <exception cref="HttpRequestException">There is no connection, or the answer is too large.</exception>
    public static async Task<HttpAnswer> Send(
        HttpRequestMessage request, double seconds, int largestAnswer = LargestAnswer, CancellationTokenSource? endedBy = null,
        CancellationTokenSource? orBy = null)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(endedBy?.Token ?? default, orBy?.Token ?? default);
        var answer = Answer(request, largestAnswer, end.Token);
        var time = World.Current.Time;
        double last = time.Now + (seconds > 0 ? seconds : UsualSeconds);
        while (!answer.IsCompleted && !end.IsCancellationRequested && time.Now <= last)
            await time.NextFrame();
        end.Token.ThrowIfCancellationRequested();
        if (answer.IsCompleted)
            return await answer;
        end.Cancel();
        throw new TimeoutException($"No answer within {seconds} s.");
    }

    private static async Task<HttpAnswer> Answer(HttpRequestMessage request, int largest, CancellationToken end)
    {
        using var response = await SenderTo(request.RequestUri!).SendAsync(request, end);
        await response.Content.LoadIntoBufferAsync(largest, end);
        using var body = new MemoryStream();
        response.Content.ReadAsStream(end).CopyTo(body);
        return new HttpAnswer(response.StatusCode, response.ReasonPhrase ?? "", body.ToArray());
    }

    private static HttpMessageInvoker SenderTo(Uri address)
    {
        if (address.Host == BuiltInBackend.Host)
            return Inside.Value;
        if (address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback)
            throw new HttpRequestException($"{address.Host} is only asked over https.");
        return Network.Value;
    }
}
