using System.Net;
using System.Text;
using Engine.Hosting;
using Engine.Time;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>
/// The backend inside the game, so that it plays whole without a network. It takes the same requests as one on a server and answers
/// like a network does: on a later frame, and badly when it is told to.
/// </summary>
public sealed class BuiltInBackend : HttpMessageHandler
{
    /// <summary>The address that means this backend. It exists in no network.</summary>
    public const string Address = $"http://{Host}/";

    internal const string Host = "backend.invalid";

    private const int RequestsToRemember = 200;

    private static readonly PerGame<BuiltInBackend> PerGame = new(() => new BuiltInBackend());

    private readonly Dictionary<string, Func<BackendCall, BackendAnswer>> _answers = [];
    private readonly Dictionary<string, BackendTrouble?> _troubles = [];
    private readonly List<BackendRequest> _requests = [];
    private BackendTrouble? _trouble;
    private long _answeredAt = -1;

    private BuiltInBackend()
    {
        Add(new AccountBackend());
        Add(new ConfigBackend());
    }

    public static BuiltInBackend Current => PerGame.Value;

    /// <summary>What its parts say they answer at.</summary>
    public EnvironmentSettings Addresses { get; } = BackendEnvironmentConfig.Load().CurrentSettings;

    public BackendPlayers Players { get; } = new();

    /// <summary>Whether the game's calls come here.</summary>
    public bool IsInUse => Addresses.BaseUrl.StartsWith(Address, StringComparison.Ordinal);

    public bool IsOffline => _trouble is { IsOffline: true };

    /// <summary>The latest calls, the last one at the end.</summary>
    public IReadOnlyList<BackendRequest> Requests => _requests;

    public void Add(IBackendPart part) => part.AddTo(this);

    public void Get(string address, Func<BackendCall, BackendAnswer> answer) => _answers[$"GET {PathOf(address)}"] = answer;

    public void Post(string address, Func<BackendCall, BackendAnswer> answer) => _answers[$"POST {PathOf(address)}"] = answer;

    public void Delete(string address, Func<BackendCall, BackendAnswer> answer) => _answers[$"DELETE {PathOf(address)}"] = answer;

    /// <summary>From now on this happens to all calls, or to those to one address; null: all is well again.</summary>
    public void Suffer(BackendTrouble? trouble, string? address = null)
    {
        if (address is not null)
        {
            _troubles[PathOf(address)] = trouble;
            return;
        }

        _trouble = trouble;
        _troubles.Clear();
    }

    /// <summary>What was asked at this address.</summary>
    public List<BackendRequest> Asked(string address) => _requests.FindAll(request => request.Path == PathOf(address));

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var asked = BackendRequest.Read(request);
        if (_requests.Count == RequestsToRemember)
            _requests.RemoveAt(0);
        _requests.Add(asked);
        var trouble = _troubles.GetValueOrDefault(asked.Path, _trouble);

        var time = World.Current.Time;
        await World.Current.Settings.Saved(); // or a crash could leave the backend with what the game no longer knows
        await AwaitTurn(time);
        if (trouble is { IsOffline: true })
            throw new HttpRequestException("No connection.");
        cancellationToken.ThrowIfCancellationRequested();
        var answer = trouble?.Status is { } status ? new BackendAnswer(status, "") : Answer(asked);
        await Players.Save();
        if (trouble is { Delay: > 0 })
            await time.Delay(trouble.Delay);
        cancellationToken.ThrowIfCancellationRequested();
        return new HttpResponseMessage((HttpStatusCode)answer.Status)
        {
            RequestMessage = request,
            Content = new ByteArrayContent(trouble?.Body is null && answer.Picture is { } picture ? picture
                : Encoding.UTF8.GetBytes(trouble?.Body ?? answer.Body)),
        };
    }

    /// <summary>All events ask at the start. Where somebody plays, one answer a frame is enough, so that no frame is long.</summary>
    private async Task AwaitTurn(FrameTime time)
    {
        while (World.Current.Backstage.HasHelpers && _answeredAt == time.FrameCount)
            await time.NextFrame();
        _answeredAt = time.FrameCount;
    }

    private static string PathOf(string address) => new Uri(address).AbsolutePath;

    /// <summary>A mistake in a call or in a part is reported: on a server it would be in the log.</summary>
    private BackendAnswer Answer(BackendRequest request)
    {
        try
        {
            if (!_answers.TryGetValue(request.ToString(), out var answer))
                throw new BackendRefusalException(404, $"No part of the backend answers {request}.");
            return answer(new BackendCall(request, Players, World.Current.Clock.UtcNow));
        }
        catch (BackendRefusalException refusal) when (refusal.Status == 401)
        {
            return new BackendAnswer(refusal.Status, "");
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant($"BuiltInBackend {request}", error);
            return new BackendAnswer(error is BackendRefusalException refusal ? refusal.Status : 500, "");
        }
    }
}
