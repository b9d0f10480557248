using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Runs all timed work of the game, in one fixed order a frame. Periods restart from zero when they fire: after a long frame a
/// timer fires once, not once for every period missed.
/// </summary>
public sealed class CustomUpdater : Component, IFrameHook, ILateFrameHook
{
    private const float SecondsUpdateInterval = 1;

    private sealed class DelayedAction(Action action, float delay)
    {
        public readonly Action Action = action;
        public float Delay = delay;
    }

    private sealed class IntervalUpdateRequest(IIntervalUpdate intervalUpdate, float intervalAsSeconds)
    {
        public readonly IIntervalUpdate IntervalUpdate = intervalUpdate;
        public readonly float IntervalAsSeconds = intervalAsSeconds;
        public float TimeSinceLastUpdate;
    }

    private readonly CustomUpdateList<IFrameUpdate> _updateEachFrames = new();
    private readonly CustomUpdateList<ISecondUpdate> _secondUpdates = new();
    private readonly CustomUpdateList<ILateUpdate> _lateUpdates = new();
    private readonly CustomUpdateList<IBackendTick> _customIntervalUpdater = new();
    private readonly List<IntervalUpdateRequest> _intervalUpdateRequests = [];
    private readonly List<DelayedAction> _oneTimeUpdates = [];
    private float _secondsUpdateTimeSinceLastUpdate;
    private float _backendUpdateTimeSinceLastUpdate;
    private float _backendUpdateInterval = 5;

    /// <summary>All that want their turn, for tests that look for services which forgot to take their leave.</summary>
    public int Count => _updateEachFrames.Count + _secondUpdates.Count + _lateUpdates.Count + _customIntervalUpdater.Count
        + _intervalUpdateRequests.Count + _oneTimeUpdates.Count;

    public void AddFrameUpdate(IFrameUpdate frameUpdate) => _updateEachFrames.Add(frameUpdate);

    public void RemoveFrameUpdate(IFrameUpdate frameUpdate) => _updateEachFrames.Remove(frameUpdate);

    public void AddSecondUpdate(ISecondUpdate secondUpdate) => _secondUpdates.Add(secondUpdate);

    public void RemoveSecondUpdate(ISecondUpdate secondUpdate) => _secondUpdates.Remove(secondUpdate);

    public void AddLateUpdate(ILateUpdate lateUpdate) => _lateUpdates.Add(lateUpdate);

    public void RemoveLateUpdate(ILateUpdate lateUpdate) => _lateUpdates.Remove(lateUpdate);

    public void AddCustomIntervalUpdate(IBackendTick customIntervalUpdater) => _customIntervalUpdater.Add(customIntervalUpdater);

    public void RemoveCustomIntervalUpdate(IBackendTick customIntervalUpdater) => _customIntervalUpdater.Remove(customIntervalUpdater);

    public void AddIntervalUpdate(IIntervalUpdate intervalUpdate, float interval) =>
        _intervalUpdateRequests.Add(new IntervalUpdateRequest(intervalUpdate, interval));

    public void RemoveIntervalUpdate(IIntervalUpdate intervalUpdate)
    {
        for (int i = _intervalUpdateRequests.Count - 1; i >= 0; i--)
            if (_intervalUpdateRequests[i].IntervalUpdate == intervalUpdate)
                _intervalUpdateRequests.RemoveAt(i);
    }

    /// <summary>Takes it off every list, when its scene has ended.</summary>
    public void Remove(object subscriber)
    {
        if (subscriber is IFrameUpdate frameUpdate)
            RemoveFrameUpdate(frameUpdate);
        if (subscriber is ISecondUpdate secondUpdate)
            RemoveSecondUpdate(secondUpdate);
        if (subscriber is ILateUpdate lateUpdate)
            RemoveLateUpdate(lateUpdate);
        if (subscriber is IBackendTick backendTick)
            RemoveCustomIntervalUpdate(backendTick);
        if (subscriber is IIntervalUpdate intervalUpdate)
            RemoveIntervalUpdate(intervalUpdate);
    }

    public void AddDelayedAction(Action action, float delay) => _oneTimeUpdates.Add(new DelayedAction(action, delay));

    public void SetBackendUpdateInterval(float interval) => _backendUpdateInterval = interval;

    public void OnFrame(float seconds)
    {
        _updateEachFrames.SyncCustomUpdates();
        _secondUpdates.SyncCustomUpdates();
        _lateUpdates.SyncCustomUpdates();
        _customIntervalUpdater.SyncCustomUpdates();

        for (int i = 0; i < _updateEachFrames.Count; i++)
            Call(_updateEachFrames[i], seconds, static (subscriber, time) => subscriber.FrameUpdate(time));

        if (IsDue(ref _secondsUpdateTimeSinceLastUpdate, SecondsUpdateInterval, seconds))
            for (int i = _secondUpdates.Count - 1; i >= 0; i--)
                Call(_secondUpdates[i], seconds, static (subscriber, _) => subscriber.SecondUpdate());

        if (IsDue(ref _backendUpdateTimeSinceLastUpdate, _backendUpdateInterval, seconds))
            for (int i = 0; i < _customIntervalUpdater.Count; i++)
                Call(_customIntervalUpdater[i], seconds, static (subscriber, _) => subscriber.CommunicateWithBackend());

        RunDelayedActions(seconds);
        RunIntervalUpdates(seconds);
    }

    public void OnLateFrame(float seconds)
    {
        for (int i = 0; i < _lateUpdates.Count; i++)
            Call(_lateUpdates[i], seconds, static (subscriber, _) => subscriber.LateFrameUpdate());
    }

    private void RunDelayedActions(float seconds)
    {
        for (int i = _oneTimeUpdates.Count - 1; i >= 0; i--)
        {
            var delayed = _oneTimeUpdates[i];
            delayed.Delay -= seconds;
            if (delayed.Delay > 0)
                continue;
            // Out of the list first: an action that fails must not come again every frame.
            _oneTimeUpdates.RemoveAt(i);
            Call(delayed.Action, seconds, static (action, _) => action());
        }
    }

    private void RunIntervalUpdates(float seconds)
    {
        for (int i = _intervalUpdateRequests.Count - 1; i >= 0; i--)
        {
            if (i >= _intervalUpdateRequests.Count) // a subscriber may have removed several
                continue;
            var request = _intervalUpdateRequests[i];
            if (IsDue(ref request.TimeSinceLastUpdate, request.IntervalAsSeconds, seconds))
                Call(request.IntervalUpdate, seconds, static (subscriber, _) => subscriber.IntervalUpdate());
        }
    }

    private static bool IsDue(ref float sinceLast, float interval, float seconds)
    {
        sinceLast += seconds;
        if (sinceLast < interval)
            return false;
        sinceLast = 0;
        return true;
    }

    /// <summary>One that fails is reported and keeps nobody else from their turn.</summary>
    private static void Call<T>(T subscriber, float seconds, Action<T, float> call)
    {
        try
        {
            call(subscriber, seconds);
        }
        catch (Exception exception)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(exception);
        }
    }
}
