using Engine.Hosting;

namespace Modules.Contexts.Application.Backend;

/// <summary>Where and how a lasting connection is made. There is no socket behind it: no feature needs to be told, all ask.</summary>
public sealed class WebSocketProxy
{
    private readonly Dictionary<string, string> _headers = [];

    public IReadOnlyDictionary<string, string> Headers => _headers;

    public Uri? Uri { get; private set; }

    public void Initialize() => AddHeader("X-App-Version", World.Current.Device.Version);

    public void AddHeader(string key, string value) => _headers[key] = value;

    public void SetUri(Uri uri) => Uri = uri;
}
