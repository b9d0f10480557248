/*
 * Holds the data exchanged over a lasting connection: messages out, messages in, acknowledgements
 * and the record of an open question. WebSocketChannelService fills a WebSocketRequestMessage and
 * wraps it in a WebSocketRequest. WebSocketDeliveryGuaranteeService later writes an index into the
 * same MetaData, so that dictionary still changes after the message is built.
 */
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Backend;

/// <summary>What the game says over a lasting connection.</summary>
public class ClientMessageNotification
{
    public string Topic { get; init; } = "";

    public string Action { get; init; } = "";

    public object? Payload { get; init; }

    public Dictionary<string, string> MetaData { get; init; } = [];
}

public sealed class WebSocketRequestMessage : ClientMessageNotification
{
    public bool RequestReply { get; init; }
}

/// <summary>What the backend says over it.</summary>
public sealed class BackendMessageNotification
{
    public string Id { get; init; } = "";

    public string Topic { get; init; } = "";

    public JObject Payload { get; init; } = [];

    public Dictionary<string, string> MetaData { get; init; } = [];
}

/// <summary>The backend has got all messages up to this one.</summary>
public sealed class WebSocketAckMessage
{
    public int MessageIndex { get; init; }
}

public sealed class WebSocketRequest(WebSocketRequestMessage message, float timeoutInSeconds, float retries)
{
    /// <summary>
    /// The metadata must hold msg_uuid by now, or the lookup throws. An answer is matched by
    /// comparing this value with its Id.
    /// </summary>
    public string Uuid { get; } = message.MetaData["msg_uuid"];

    public float TimeoutInSeconds { get; } = timeoutInSeconds;

    public float TotalRetries { get; } = retries;

    public WebSocketRequestMessage WebSocketRequestMessage { get; } = message;
}
