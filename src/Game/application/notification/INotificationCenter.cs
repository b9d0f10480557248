namespace Modules.Contexts.Application.Notification;

/// <summary>Keeps reminders until they are due, and then shows them.</summary>
public interface INotificationCenter
{
    /// <summary>Ends when the player has answered, whatever the answer.</summary>
    Task RequestPermission();

    void Schedule(PendingNotification notification);

    void Cancel(int id);

    void CancelAll();

    /// <summary>Takes away what is still to be seen of earlier ones.</summary>
    void DismissShown();
}

public sealed class PendingNotification
{
    public int Id { get; set; }

    public string Title { get; set; } = "";

    public string Text { get; set; } = "";

    public DateTime Due { get; set; }

    /// <summary>Only for somebody who is away.</summary>
    public bool CallsBack { get; set; }
}
