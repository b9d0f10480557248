namespace Modules.Infrastructure;

/// <summary>Calls back once when a moment has come, checked every second. A moment already past starts nothing.</summary>
public sealed class SecondTimer(CustomUpdater customUpdater) : ISecondUpdate
{
    private Action? _onTimeIsUp;
    private DateTime _endTime;
    private bool _isRunning;

    public void Start(Action? onTimeIsUp, DateTime endTime)
    {
        if (_isRunning)
            Stop();
        if (endTime <= TimeProvider.UtcNow)
            return;
        _onTimeIsUp = onTimeIsUp;
        _endTime = endTime;
        _isRunning = true;
        customUpdater.AddSecondUpdate(this);
    }

    public void SecondUpdate()
    {
        if (!_isRunning || _endTime > TimeProvider.UtcNow)
            return;
        // Stopped first, so that the callback may start it again.
        Stop();
        _onTimeIsUp?.Invoke();
    }

    public void Stop()
    {
        _isRunning = false;
        customUpdater.RemoveSecondUpdate(this);
    }

    public void Cancel() => Stop();
}
