using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Shows how long something still lasts, and tells when it is over. For events and offers; a level has its own clock.</summary>
public sealed class Timer : Component, ISecondUpdate
{
    private CustomUpdater? _customUpdater;
    private DateTime _endDate;
    private Action? _onFinished;

    public required Label TimeText { get; init; }

    /// <summary>All are called once, when it is over.</summary>
    public List<Action> OnTimeIsUp { get; } = [];

    public bool IsTimeUp { get; private set; } = true;

    public void Initialize(DateTime endDateTime, Action onFinished)
    {
        _endDate = endDateTime;
        _onFinished = onFinished;
        IsTimeUp = false;
        Refresh();
    }

    /// <summary>The text stays as it is, and nothing is told any more.</summary>
    public void Stop() => IsTimeUp = true;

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

    protected override void OnDisabled() => _customUpdater?.RemoveSecondUpdate(this);

    private void Refresh()
    {
        int seconds = (int)(_endDate.ToUniversalTime() - TimeProvider.UtcNow).TotalSeconds;
        TimeText.Text = TimeFormatter.FormatDigitalWatchDuration(seconds);
        if (seconds >= 0)
            return;
        IsTimeUp = true;
        _onFinished?.Invoke();
        OnTimeIsUp.ForEach(action => action());
    }
}
