using Engine.Time;
using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Notification;

public sealed class NotificationModel
{
    public bool IsNotificationOn { get; set; } = true;
}

public sealed class NotificationSaveLoad(string modelName) : SaveLoad<NotificationModel>(modelName);

/// <summary>Reminds the player of what happens while nobody plays. Until the player was asked for permission it does nothing.</summary>
public sealed class NotificationService(
    ISaveLoad<NotificationModel> saveLoad, INotificationCenter center, LocalNotifications texts, IClock clock)
    : LocalService<NotificationModel>(saveLoad), IRestartableService
{
    private static readonly TimeSpan DayOneReturn = TimeSpan.FromHours(25);

    private bool _isInitializationStarted;
    private bool _isInitialized;

    public override void Initialize()
    {
        base.Initialize();
        SignalBus.Get<NotificationPreferenceChangedSignal>().Subscribe(OnNotificationPreferenceChanged);
    }

    public async Task RequestPermission()
    {
        if (_isInitializationStarted)
            return;
        _isInitializationStarted = true;
        await center.RequestPermission();
        _isInitialized = true;
        center.DismissShown();
    }

    public void SendNotification(LocalNotificationSo notification, int delayAsSeconds)
    {
        if (!_isInitialized)
            return;
        center.Cancel(notification.Id);
        if (GetNotificationPreference())
            center.Schedule(new PendingNotification
            {
                Id = notification.Id,
                Title = notification.Title,
                Text = notification.Message.Replace(" NEWLINE ", "\n", StringComparison.Ordinal),
                Due = clock.UtcNow.AddSeconds(delayAsSeconds),
                CallsBack = notification.CallsBack,
            });
    }

    public void Cancel(int id)
    {
        if (_isInitialized)
            center.Cancel(id);
    }

    public bool GetNotificationPreference() => Model.IsNotificationOn;

    public void SendD1RetNotification() => SendNotification(texts.DayOneReturn, (int)DayOneReturn.TotalSeconds);

    public void SendLifeNotification(int delayAsSeconds) => SendNotification(texts.Lives, delayAsSeconds);

    public void CancelLifeNotification() => Cancel(texts.Lives.Id);

    public void SendStreakTournamentEndNotification(int delayAsSeconds) => SendNotification(texts.StreakTournamentEnd, delayAsSeconds);

    public void CancelStreakTournamentEndNotification() => Cancel(texts.StreakTournamentEnd.Id);

    public void SendWeeklyTournamentEndNotification(int delayAsSeconds) => SendNotification(texts.WeeklyTournamentEnd, delayAsSeconds);

    public void CancelWeeklyTournamentEndNotification() => Cancel(texts.WeeklyTournamentEnd.Id);

    public void SendCanyonRoadStartedAfterLoseNotification(int delayAsSeconds) =>
        SendNotification(texts.CanyonRoadStartedAfterLose, delayAsSeconds);

    public void CancelCanyonRoadStartedAfterLoseNotification() => Cancel(texts.CanyonRoadStartedAfterLose.Id);

    private void OnNotificationPreferenceChanged(bool isOn)
    {
        if (!_isInitialized)
            return;
        Model.IsNotificationOn = isOn;
        if (!isOn)
        {
            center.DismissShown();
            center.CancelAll();
        }

        SaveNow();
    }
}
