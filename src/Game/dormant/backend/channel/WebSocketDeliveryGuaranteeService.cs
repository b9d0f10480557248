/*
 * Numbers outgoing messages from 1 and queues them until they are acknowledged. SendMessage does
 * the numbering and queuing, and ProcessBackendNotification removes from the front all that an
 * acknowledgement covers. This relies on the queue being in ascending order of index.
 */
using System.Globalization;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Backend;

/// <summary>Keeps what was said until the backend says that it has heard it.</summary>
public sealed class WebSocketDeliveryGuaranteeService
{
    private const string MessageIndexKey = "messageIndex";

    private readonly Queue<ClientMessageNotification> _unacknowledged = new();
    private int _currentMessageIndex;
    private int _lastAcknowledgedIndex;

    /// <summary>To be said again after a break.</summary>
    public IReadOnlyCollection<ClientMessageNotification> Pending => _unacknowledged;

    public void SendMessage(ClientMessageNotification message)
    {
        message.MetaData[MessageIndexKey] = (++_currentMessageIndex).ToString(CultureInfo.InvariantCulture);
        _unacknowledged.Enqueue(message);
    }

    public void ProcessBackendNotification(BackendMessageNotification notification)
    {
        int index = Json.Read<WebSocketAckMessage>(notification.Payload.ToString())!.MessageIndex;
        // An acknowledgement older than the last one tells nothing new.
        if (index < _lastAcknowledgedIndex)
            return;
        // With 1, 2 and 3 waiting, an acknowledgement of 2 drops 1 and 2 and stops at 3.
        while (_unacknowledged.TryPeek(out var message) && IndexOf(message) <= index)
            _unacknowledged.Dequeue();
        _lastAcknowledgedIndex = index;
    }

    public void Reset()
    {
        _unacknowledged.Clear();
        (_currentMessageIndex, _lastAcknowledgedIndex) = (0, 0);
    }

    /// <summary>
    /// A missing or unreadable index gives -1, which counts as acknowledged, so such a message
    /// can't hold up the queue.
    /// </summary>
    private static int IndexOf(ClientMessageNotification message) =>
        int.TryParse(message.MetaData.GetValueOrDefault(MessageIndexKey), CultureInfo.InvariantCulture, out int index) ? index : -1;
}
