/*
 * Calls subscribers every frame, every second, at the backend's interval, at an interval of their
 * own or late in the frame, and runs one-time actions after a delay. OnFrame syncs the four
 * CustomUpdateList fields first and then runs all groups but the late one, which OnLateFrame walks
 * as OnFrame last synced it. Interval requests and delayed actions sit in plain lists that can
 * change in the middle of a pass, so their loops run backwards. Each call to a subscriber has its
 * own try, so after a failure the rest still get their turn.
 */
using Engine.Scenes;
using Modules.Contexts.Application.Backend;

namespace Modules.Infrastructure;

/// <summary>
/// Runs all timed work of the game, in one fixed order a frame. Periods restart from zero when they fire: after a long frame a
/// timer fires once, not once for every period missed.
/// </summary>
public sealed class CustomUpdater : Component, IFrameHook, ILateFrameHook
{
    private const float SecondsUpdateInterval = 1;

    /// <summary>
    /// A class, not a struct: RunDelayedActions counts Delay down on the object it took from the
    /// list, and with a struct only a copy would change.
    /// </summary>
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
        // Backwards, so that RemoveAt shifts only entries already checked. An object added twice
        // has two requests, and both go.
        for (int i = _intervalUpdateRequests.Count - 1; i >= 0; i--)
            if (_intervalUpdateRequests[i].IntervalUpdate == intervalUpdate)
                _intervalUpdateRequests.RemoveAt(i);
    }

    public void AddDelayedAction(Action action, float delay) => _oneTimeUpdates.Add(new DelayedAction(action, delay));

    /// <summary>
    /// Time already gathered is kept: with 4 seconds on the counter, a change from 5 to 3 makes the
    /// tick due on the next frame.
    /// </summary>
    public void SetBackendUpdateInterval(float interval) => _backendUpdateInterval = interval;

    public void OnFrame(float seconds)
    {
        // Before any subscriber runs: OnLateFrame has no sync of its own and relies on the one
        // made here for _lateUpdates.
        _updateEachFrames.SyncCustomUpdates();
        _secondUpdates.SyncCustomUpdates();
        _lateUpdates.SyncCustomUpdates();
        _customIntervalUpdater.SyncCustomUpdates();

        for (int i = 0; i < _updateEachFrames.Count; i++)
        {
            try
            {
                _updateEachFrames[i].FrameUpdate(seconds);
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }

        if (IsDue(ref _secondsUpdateTimeSinceLastUpdate, SecondsUpdateInterval, seconds))
            RunSecondUpdates();
        if (IsDue(ref _backendUpdateTimeSinceLastUpdate, _backendUpdateInterval, seconds))
            RunBackendTick();
        // After the subscribers above, so an action that one of them adds with a delay of 0 still
        // runs in this frame.
        RunDelayedActions(seconds);
        RunIntervalUpdates(seconds);
    }

    public void OnLateFrame(float seconds)
    {
        for (int i = 0; i < _lateUpdates.Count; i++)
        {
            try
            {
                _lateUpdates[i].LateFrameUpdate();
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }

    private static bool IsDue(ref float sinceLast, float interval, float seconds)
    {
        // With an interval of 1 and frames of 0.4 the sum goes 0.4, 0.8, 1.2 and fires on the
        // third frame. The 0.2 left over is dropped, so calls come every 1.2 seconds. An interval
        // of 0 is due every frame.
        sinceLast += seconds;
        if (sinceLast < interval)
            return false;
        // Set back before the caller runs the work, so a subscriber that throws still waits a
        // whole period for its next call.
        sinceLast = 0;
        return true;
    }

    private void RunSecondUpdates()
    {
        for (int i = _secondUpdates.Count - 1; i >= 0; i--)
        {
            try
            {
                _secondUpdates[i].SecondUpdate();
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }

    private void RunBackendTick()
    {
        for (int i = 0; i < _customIntervalUpdater.Count; i++)
        {
            try
            {
                _customIntervalUpdater[i].CommunicateWithBackend();
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }

    private void RunDelayedActions(float seconds)
    {
        // Of two actions due in one frame, the one added later runs first. An action added by a
        // running action lands at the end, behind the index, and is first counted down in the next
        // frame.
        for (int i = _oneTimeUpdates.Count - 1; i >= 0; i--)
        {
            var delayed = _oneTimeUpdates[i];
            // A delay of 0.05 with frames of 0.02 leaves 0.03, then 0.01, then less than zero: the
            // action runs on the third frame.
            delayed.Delay -= seconds;
            if (delayed.Delay > 0)
                continue;
            // Out of the list first: an action that fails must not come again every frame.
            _oneTimeUpdates.RemoveAt(i);
            try
            {
                delayed.Action();
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }

    private void RunIntervalUpdates(float seconds)
    {
        for (int i = _intervalUpdateRequests.Count - 1; i >= 0; i--)
        {
            // A subscriber may have removed others, behind it and before it.
            if (i >= _intervalUpdateRequests.Count)
                continue;
            var request = _intervalUpdateRequests[i];
            if (!IsDue(ref request.TimeSinceLastUpdate, request.IntervalAsSeconds, seconds))
                continue;
            try
            {
                request.IntervalUpdate.IntervalUpdate();
            }
            catch (Exception exception)
            {
                Report(exception);
            }
        }
    }

    private static void Report(Exception exception) => FirebaseCrashlyticsWrapper.LogExceptionImportant(exception);
}
