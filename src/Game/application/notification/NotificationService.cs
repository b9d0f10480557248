namespace Modules.Contexts.Application.Notification;

/// <summary>
/// Reminders outside the game. A desktop has no such service for us yet, so nothing is scheduled; features may ask all the same.
/// </summary>
public sealed class NotificationService
{
    public void SendLifeNotification(int delaySeconds)
    {
    }

    public void CancelLifeNotification()
    {
    }

    public void SendD1RetNotification()
    {
    }
}
