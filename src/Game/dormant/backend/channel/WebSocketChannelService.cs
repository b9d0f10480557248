/*
 * Sends questions and remembers them until a backend message with the same identifier arrives.
 * Request tags a message with a new GUID, lists it and hands it to the delivery service;
 * HandleMessage strikes it off the list. TryDeserialize stands apart and shares no state with
 * them.
 */
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Modules.Contexts.Application.Backend;

/// <summary>Questions over a lasting connection, and their answers.</summary>
public sealed class WebSocketChannelService(WebSocketDeliveryGuaranteeService delivery)
{
    private readonly List<WebSocketRequest> _activeRequests = [];

    public IReadOnlyList<WebSocketRequest> ActiveRequests => _activeRequests;

    public void Request<T>(string topic, string action, T payload, float timeout, int retry)
    {
        var message = new WebSocketRequestMessage
        {
            Topic = topic,
            Action = action,
            Payload = payload,
            RequestReply = true,
            MetaData = { ["msg_uuid"] = Guid.NewGuid().ToString() },
        };
        _activeRequests.Add(new WebSocketRequest(message, timeout, retry));
        delivery.SendMessage(message);
    }

    /// <summary>
    /// An Id that matches no open request removes nothing, so unrelated or repeated messages do no
    /// harm to the list.
    /// </summary>
    public void HandleMessage(BackendMessageNotification notification) =>
        _activeRequests.RemoveAll(request => request.Uuid == notification.Id);

    public static bool TryDeserialize<T>(string text, out T? data)
    {
        try
        {
            data = Json.Read<T>(text);
            return true;
        }
        catch (JsonException)
        {
            // A JSON error becomes false with default data; exceptions of other kinds reach the
            // caller.
            data = default;
            return false;
        }
    }
}
