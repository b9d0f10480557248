using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.GamePlay.Motion;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Measures how long a board took and how quickly the player moved.</summary>
public sealed class LevelTimeTracker(IClock clock) : IDisposable
{
    private DateTime _levelStartTime;
    private float _firstMoveDuration;
    private int _moveCount;

    public void OnLevelStart()
    {
        _levelStartTime = clock.UtcNow;
        (_moveCount, _firstMoveDuration) = (0, 0);
        SignalBus.Get<OnUserActionSignal>().Subscribe(OnUserAction);
    }

    public void Dispose() => SignalBus.Leave(this);

    public void SendLevelDurationEvent(int finishStatus, LevelEndType levelEndType)
    {
        Dispose();
        var end = clock.UtcNow;
        float average = _moveCount == 0 ? 0 : (float)(end - _levelStartTime).TotalSeconds / _moveCount;
        EventSender.Instance.SendLevelDurationEvent(finishStatus, levelEndType, _levelStartTime, end, average, _firstMoveDuration);
    }

    private void OnUserAction(GameAction action)
    {
        if (action.GameActionType is GameActionType.Match or GameActionType.ClickBoard or GameActionType.SpawnElevatorLayer)
            return;
        if (_moveCount++ == 0)
            _firstMoveDuration = (float)(clock.UtcNow - _levelStartTime).TotalSeconds;
    }
}
