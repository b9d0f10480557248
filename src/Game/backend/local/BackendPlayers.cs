using System.Text;
using Engine.Hosting;
using Engine.Storage;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>All players of the backend, in a file that the game's own data can't take along when it is deleted or damaged.</summary>
public sealed class BackendPlayers
{
    private sealed class Stored
    {
        public List<BackendPlayer> Players { get; set; } = [];

        /// <summary>From a device's secret to its player.</summary>
        public Dictionary<string, string> Devices { get; set; } = [];
    }

    /// <summary>How names begin that nobody has chosen yet.</summary>
    public const string GivenName = "player_";

    private const string Bearer = "Bearer ";

    private readonly Dictionary<string, string> _deviceOfToken = [];
    private readonly KeptFile _file = new(Path.Combine(World.Current.Files.Services, "backend.json"));
    private readonly Stored _stored;
    private string _known = ""; // as the file has it, or is about to
    private Task _writing = Task.CompletedTask;
    private bool _isWriteDue;
    private bool _mayWrite = true;

    public BackendPlayers() => _stored = Load();

    /// <summary>Finds the player of a device, or begins a new one.</summary>
    public BackendPlayer LogIn(string device, out string token)
    {
        token = Guid.NewGuid().ToString("N");
        _deviceOfToken[token] = device;
        return _stored.Devices.TryGetValue(device, out string? publicId) && Find(publicId) is { } known ? known : Begin(device);
    }

    /// <summary>Who sent this request; none without a valid token.</summary>
    public BackendPlayer? Of(BackendRequest request) => DeviceOf(request) is { } device ? Find(_stored.Devices[device]) : null;

    /// <summary>
    /// The player who signs in to a social network. The first device there brings its player; every other device plays on as that one.
    /// </summary>
    public BackendPlayer Join(BackendRequest request, string socialId)
    {
        var own = Of(request) ?? throw new BackendRefusalException(401, "Nobody is logged in.");
        if (_stored.Players.Find(player => player.SocialId == socialId) is not { } known)
        {
            own.SocialId = socialId;
            return own;
        }

        _stored.Devices[DeviceOf(request)!] = known.PublicId;
        return known;
    }

    /// <summary>Ends when all that is known is in the file: no answer may tell what a crash would take back.</summary>
    public Task Save()
    {
        string text = BackendAnswer.Write(_stored);
        if (text == _known || !_mayWrite)
            return _writing;
        _known = text;
        return _isWriteDue ? _writing : _writing = WriteAfter(_writing);
    }

    private async Task WriteAfter(Task earlier)
    {
        _isWriteDue = true;
        await earlier;
        await Task.Yield(); // what else is called in this frame is written together
        _isWriteDue = false;
        if (await _file.Write(Encoding.UTF8.GetBytes(_known), World.Current.Backstage) is not { } failure)
            return;
        FirebaseCrashlyticsWrapper.LogException(failure);
        if (!_isWriteDue) // the next write, if one waits already, has it all
            _known = ""; // it is tried again with the next call
    }

    private BackendPlayer Begin(string device)
    {
        int number = _stored.Players.Count + 1;
        var player = new BackendPlayer { PublicId = $"{number:0000}-{Guid.NewGuid():N}", Name = $"{GivenName}{1000 + number}" };
        _stored.Players.Add(player);
        _stored.Devices[device] = player.PublicId;
        return player;
    }

    private string? DeviceOf(BackendRequest request) =>
        request.Headers.TryGetValue("Authorization", out string? value) && value.StartsWith(Bearer, StringComparison.Ordinal)
            ? _deviceOfToken.GetValueOrDefault(value[Bearer.Length..])
            : null;

    private BackendPlayer? Find(string publicId) => _stored.Players.Find(player => player.PublicId == publicId);

    private Stored Load()
    {
        try
        {
            return _file.Read(Read) ?? new Stored();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // What can't be read now may be whole: this run leaves it alone.
            FirebaseCrashlyticsWrapper.LogExceptionImportant("BackendPlayers Load", error);
            _mayWrite = false;
            return new Stored();
        }
    }

    private static Stored? Read(byte[] content)
    {
        try
        {
            using var text = new StreamReader(new MemoryStream(content));
            var stored = BackendAnswer.Read<Stored>(text.ReadToEnd());
            return IsWhole(stored) ? stored : throw new JsonSerializationException("Players and devices don't belong together.");
        }
        catch (JsonException error)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant("BackendPlayers Load", error);
            return null;
        }
    }

    /// <summary>What stands under a damaged name is not read and not missed either.</summary>
    private static bool IsWhole(Stored? stored) => stored is { Players: { } players, Devices: { } devices }
        && players.Count == 0 == (devices.Count == 0)
        && devices.Values.All(id => players.Exists(player => player?.PublicId == id));
}
