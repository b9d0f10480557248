using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The countdown of one board. Levels without a timer have one that never starts.</summary>
public sealed class LevelTimer(CustomUpdater customUpdater, bool isTimerEnabled) : ISecondUpdate, IDisposable
{
    private int _remainingTime;
    private bool _isPaused;

    public bool IsTimerEnableFromConfig => isTimerEnabled;

    public bool IsActive { get; private set; }

    public int RemainingTime => _remainingTime;

    public void Start(int duration)
    {
        if (!isTimerEnabled)
            return;
        SetTime(duration);
        Resume();
        if (!IsActive)
            customUpdater.AddSecondUpdate(this);
        IsActive = true;
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        if (!isTimerEnabled)
            return;
        if (IsActive)
            customUpdater.RemoveSecondUpdate(this);
        IsActive = false;
        Resume();
        _remainingTime = 0;
    }

    public void Dispose() => Stop();

    public void AddTime(int extraTime) => SetTime(_remainingTime + extraTime);

    /// <summary>Says nothing about a timer that was not started.</summary>
    public bool IsTimeUp() => _remainingTime <= 0;

    public void SecondUpdate()
    {
        if (_isPaused || !IsActive)
            return;
        if (_remainingTime <= 0)
            Pause();
        else
            SetTime(_remainingTime - 1);
    }

    private void SetPaused(bool isPaused)
    {
        _isPaused = isPaused;
        SignalBus.Get<InLevelTimerStateChangedSignal>().Invoke(!isPaused);
    }

    private void SetTime(int seconds)
    {
        _remainingTime = seconds;
        SignalBus.Get<UpdateInLevelDurationSignal>().Invoke(seconds);
    }
}
