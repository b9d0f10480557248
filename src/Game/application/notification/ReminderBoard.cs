using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Notification;

public sealed class NotificationSchedule
{
    public List<PendingNotification> Pending { get; set; } = [];
}

/// <summary>
/// Stands in for a phone's notifications: it keeps the schedule with the player's data, and while the game runs, what falls due slides
/// in from above for a moment. It waits until the player is home and nothing else is going on there. What fell due while nobody played is
/// over.
/// </summary>
public sealed class ReminderBoard : Component, INotificationCenter, ISecondUpdate
{
    private const float Width = 9.4f;
    private const float SlideIn = 0.45f;
    private const float Stays = 4;
    private const float SlideOut = 0.25f;
    private const int OverEveryPage = 900;

    /// <summary>Seconds of quiet before it. Whoever shows the same news takes the reminder back meanwhile.</summary>
    private const int Quiet = 3;

    private readonly SaveLoad<NotificationSchedule> _saveLoad = new("NotificationSchedule");
    private NotificationSchedule _schedule = new();
    private Sequence? _shown;
    private int _quietSeconds;

    private List<PendingNotification> Pending => _schedule.Pending;

    /// <summary>Nobody has to be asked on a desktop.</summary>
    public async Task RequestPermission()
    {
        _schedule = _saveLoad.Load();
        await World.Current.Time.NextFrame();
    }

    public void Schedule(PendingNotification notification)
    {
        if (notification.CallsBack)
            return; // whoever sees the board is there
        Pending.Add(notification);
        _saveLoad.Save(_schedule);
    }

    public void Cancel(int id) => Remove(pending => pending.Id == id);

    public void CancelAll() => Remove(_ => true);

    public void DismissShown()
    {
        _shown?.Kill();
        Remove(IsDue);
    }

    /// <summary>Those that are due together come one after another.</summary>
    public void SecondUpdate()
    {
        var due = _shown is { IsAlive: true } || !IsHomeQuiet ? null : Pending.Find(IsDue);
        _quietSeconds = due is null ? 0 : _quietSeconds + 1;
        if (due is null || _quietSeconds < Quiet)
            return;
        Cancel(due.Id);
        Show(due);
    }

    /// <summary>No pop-up is there, and none is to come: until then, and while something flies to its counter, touches are held.</summary>
    private static bool IsHomeQuiet => ContextsContainer.IsHomeContext && InputBlock.Open.Count == 0
        && ContextsContainer.Get<IPopUpService>() is { IsAnyPopUpOpen: false, IsAnyPopUpLeaving: false };

    private static bool IsDue(PendingNotification pending) => pending.Due <= World.Current.Clock.UtcNow;

    private void Remove(Predicate<PendingNotification> which)
    {
        if (Pending.RemoveAll(which) > 0)
            _saveLoad.Save(_schedule);
    }

    private void Show(PendingNotification notification)
    {
        var words = Kit.Lines(
            [Kit.Text(notification.Title, TextLook.Body), .. notification.Text.Split('\n').Select(line => Kit.Text(line, TextLook.Note))]);
        float height = words.Size.Y + 0.8f;
        var card = Kit.Sliced("ui/row", Width, height).With(Kit.Row(0.35f, Kit.Icon("icons/bell", 1.1f), words), 0, 0.05f);
        float away = Kit.View.Y / 2 + height;
        var button = Kit.PictureButton(card, () => _shown?.Kill()); // a touch is for what is seen, not for what lies below
        button.RaycastOrder = OverEveryPage;
        var notice = new GameObject("Reminder").At(0, away).With(new SortingGroup { Layer = Layers.PopUp }).With(button);
        (ContextsContainer.Get<IPopUpService>().GetParentTransform()?.Object ?? Object).Add(notice);
        _shown = Sequence.On(notice)
            .Append(notice.MoveLocalYTo(Kit.View.Y / 2 - height / 2 - 0.3f, SlideIn).With(Ease.OutBack))
            .AppendInterval(Stays)
            .Append(notice.MoveLocalYTo(away, SlideOut).With(Ease.InQuad))
            .Lasting().OnComplete(notice.Destroy).OnKill(notice.Destroy);
    }
}
