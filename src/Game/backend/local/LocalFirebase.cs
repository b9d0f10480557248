using Modules.Contexts.Application.RemoteConfig;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>
/// The deployment's values from a folder on this machine, one file a key, which the built-in backend serves. So they can be late, fail and
/// be garbage like all else that it answers.
/// </summary>
public sealed class LocalFirebase : IFirebase
{
    private const int FailuresToKeep = 50;

    private readonly List<Exception> _recorded = [];
    private Dictionary<string, string> _fetched = [];
    private Dictionary<string, string> _active = [];

    /// <summary>The failures that an online service would have got.</summary>
    public IReadOnlyList<Exception> Recorded => _recorded;

    public Dictionary<string, string> UserProperties { get; } = [];

    public Task<bool> CheckDependencies() => Task.FromResult(true);

    public void SetUserProperty(string name, string value) => UserProperties[name] = value;

    public void LogEvent(string name, IReadOnlyList<KeyValuePair<string, object>> parameters) =>
        LocalReports.Current.Write(new LocalReport("event", name, parameters));

    public async Task<bool> Fetch()
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, ConfigBackend.ValuesAddress);
        var answer = await Exchange.Send(request, seconds: 0);
        if ((int)answer.Status != 200)
            return false;
        _fetched = JsonConvert.DeserializeObject<Dictionary<string, string>>(answer.Text) ?? throw new JsonSerializationException("No values came.");
        return true;
    }

    public Task Activate()
    {
        _active = _fetched;
        return Task.CompletedTask;
    }

    public string? GetValue(string key) => _active.GetValueOrDefault(key);

    public void RecordException(Exception exception)
    {
        if (_recorded.Count < FailuresToKeep)
            _recorded.Add(exception);
        LocalReports.Current.Write(new LocalReport("failure", exception.Message, []));
    }
}
