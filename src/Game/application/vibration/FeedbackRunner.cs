/*
 * Each accepted request becomes a Feedback from the pool, which keeps its own clock and its place
 * in the pattern. Once a frame all running ones advance and perform the pulses that are due
 * through this runner, which passes them to the motor; finished ones go back to the pool.
 * Initialize has to run first, since it creates the list and the pool.
 */
using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Vibration;

/// <summary>Plays patterns side by side, pulse by pulse, each to its end.</summary>
public sealed partial class FeedbackRunner(AndroidVibration androidVibration) : IInitializable, ILateUpdate
{
    private const int PoolSize = 10;

    private List<Feedback> _runningFeedbacks = null!;
    private BasicObjectPool<Feedback> _feedbackPool = null!;

    public void Initialize() => (_runningFeedbacks, _feedbackPool) = ([], new BasicObjectPool<Feedback>(PoolSize));

    public void AddAndroidFeedback(AndroidFeedbackConfig config) => AddFeedback(config);

    public void PerformAndroidHapticFeedback(AndroidHapticFeedback feedback) => androidVibration.PerformHapticFeedback(feedback);

    public void LateFrameUpdate()
    {
        float milliseconds = World.Current.Time.Delta * 1000;
        foreach (var feedback in _runningFeedbacks)
            feedback.Advance(milliseconds, this);
        // Removal waits until the loop above is done, because a list must not change during
        // foreach. Going backwards keeps the indices still to be visited valid.
        for (int i = _runningFeedbacks.Count - 1; i >= 0; i--)
            if (_runningFeedbacks[i].IsFinished)
            {
                _feedbackPool.Return(_runningFeedbacks[i]);
                _runningFeedbacks.RemoveAt(i);
            }
    }

    private void AddFeedback(FeedbackConfig config)
    {
        // Feedback reads the first delay without a check, so an empty pattern must not get past
        // here.
        if (!config.IsPlayable)
            return;
        var feedback = _feedbackPool.Get();
        feedback.Initialize(config);
        // Keeps the list sorted by priority, equals in order of arrival. Into 0, 1, 2 a new 1 goes
        // behind the old 1; if none is as low, the index is -1 and it goes to the front.
        int index = _runningFeedbacks.FindLastIndex(running => running.Priority <= config.Priority);
        _runningFeedbacks.Insert(index + 1, feedback);
    }

    /// <summary>One running pattern.</summary>
    private sealed class Feedback
    {
        private FeedbackConfig _config = null!;
        private bool _isNew;
        private float _elapsed;
        /// <summary>
        /// Milliseconds from the start, the sum of the delays up to the next pulse.
        /// </summary>
        private int _dueAt;
        private int _next;

        public int Priority => _config.Priority;

        public bool IsFinished => _next == _config.Delays.Length;

        /// <summary>
        /// Sets every field anew, since a pooled object still holds its last run.
        /// </summary>
        public void Initialize(FeedbackConfig config)
        {
            (_config, _isNew, _elapsed) = (config, true, 0);
            (_next, _dueAt) = (0, config.Delays[0]);
        }

        /// <summary>Time begins in the frame after the request.</summary>
        public void Advance(float milliseconds, FeedbackRunner runner)
        {
            _elapsed += _isNew ? 0 : milliseconds;
            _isNew = false;
            // A long frame plays all that it has passed: with delays of 0, 60 and 60 the pulses
            // are due at 0, 60 and 120, and a jump from 0 to 130 performs the last two together.
            while (!IsFinished && _elapsed >= _dueAt)
            {
                _config.Perform(_next, runner);
                if (++_next < _config.Delays.Length)
                    _dueAt += _config.Delays[_next];
            }
        }
    }
}
