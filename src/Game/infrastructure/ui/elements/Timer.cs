using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Shows how long something still lasts, and tells when it is over. For events and offers; a level has its own clock.</summary>
public sealed class Timer : Component, ISecondUpdate
{
    private CustomUpdater? _customUpdater;
    private DateTime _endDate;
    private Action? _onFinished;

    /// <summary>If a clock stands beside it, its hand turns until the time is up.</summary>
    public required Label TimeText { get; init; }

    /// <summary>All are called once, when it is over.</summary>
    public List<Action> OnTimeIsUp { get; } = [];

    public bool IsTimeUp { get; private set; } = true;

    private ClockAnimationView? Clock => TimeText.Object.GetAbove<CounterView>()?.Icon?.Object.Get<ClockAnimationView>();

    public void Initialize(DateTime endDateTime, Action onFinished)
    {
        _endDate = endDateTime;
        _onFinished = onFinished;
        IsTimeUp = false;
        Refresh();
    }

    /// <summary>The text stays as it is, and nothing is told any more.</summary>
    public void Stop()
    {
        IsTimeUp = true;
        Clock?.Stop();
    }

    public void SecondUpdate()
    {
        if (!IsTimeUp)
            Refresh();
    }

    protected override void OnEnabled()
    {
        _customUpdater = ContextsContainer.Get<CustomUpdater>();
        _customUpdater.AddSecondUpdate(this);
        SecondUpdate();
    }

    protected override void OnDisabled()
    {
        _customUpdater?.RemoveSecondUpdate(this);
        Clock?.Stop();
    }

    private void Refresh()
    {
        int seconds = (int)(_endDate.ToUniversalTime() - TimeProvider.UtcNow).TotalSeconds;
        TimeText.Text = TimeFormatter.FormatDigitalWatchDuration(seconds);
        if (seconds >= 0)
        {
            Clock?.Play(seconds);
            return;
        }

        Stop();
        _onFinished?.Invoke();
        OnTimeIsUp.ForEach(action => action());
    }
}
