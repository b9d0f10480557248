/*
 * Limits how often a broken connection is begun anew and gives each session a fresh identifier in
 * the proxy's headers. Start stores the address and connects; after that the owner reports OnOpen
 * and OnClosed and calls TryToReconnect. ShouldRun gates both connecting and reconnecting.
 */
namespace Modules.Contexts.Application.Backend;

/// <summary>Begins a connection anew when it breaks, a few times in a row.</summary>
public sealed class WebSocketLifeCycleManager(WebSocketProxy proxy)
{
    private const int MaxReconnectionAttempts = 5;
    private const float ReconnectAttemptDelay = 2;

    private Uri? _uri;
    private int _attempts;

    public bool ShouldRun { get; private set; } = true;

    /// <summary>Until the next attempt, in seconds.</summary>
    public float TimeUntilNextConnection { get; private set; }

    public void Start(Uri uri)
    {
        _uri = uri;
        Connect();
    }

    public void Connect()
    {
        if (!ShouldRun || _uri is null)
            return;
        BeginSession();
        proxy.SetUri(_uri);
        _attempts = 0;
    }

    public void OnOpen()
    {
        // Success ends the row of failures, so a later break has all its attempts again.
        _attempts = 0;
        ShouldRun = true;
    }

    public void OnClosed() => TimeUntilNextConnection = ReconnectAttemptDelay;

    public void Disconnect() => ShouldRun = false;

    public void TryToReconnect()
    {
        if (!ShouldRun)
            return;
        // Five calls in a row begin a session; the sixth, with no OnOpen between, gives up.
        if (_attempts == MaxReconnectionAttempts)
        {
            Disconnect();
            return;
        }

        _attempts++;
        BeginSession();
    }

    private void BeginSession()
    {
        proxy.AddHeader("X-Session-ViewId", Guid.NewGuid().ToString());
        TimeUntilNextConnection = ReconnectAttemptDelay;
    }
}
