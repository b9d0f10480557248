namespace Engine.Animation;

/// <summary>How a tween plays. Everything answers the tween itself, so that a motion reads as one sentence.</summary>
public static class TweenSettings
{
    extension<T>(T tween)
        where T : Tween
    {
        public T With(Ease ease)
        {
            tween.Ease = ease;
            tween.Curve = null;
            return tween;
        }

        /// <summary>Progress over the normalised time; the curve may leave 0…1.</summary>
        public T With(Curve curve)
        {
            tween.Curve = curve;
            return tween;
        }

        /// <summary>Waits before it begins. What it changes is read when the wait is over.</summary>
        public T After(float seconds)
        {
            tween.SecondsBefore = Math.Max(0, seconds);
            return tween;
        }

        /// <summary>Plays a number of rounds, -1 for ever.</summary>
        public T Loop(int count, LoopMode mode = LoopMode.Restart)
        {
            tween.Rounds = count < 0 ? -1 : Math.Max(1, count);
            tween.Mode = mode;
            return tween;
        }

        /// <summary>2 is twice as fast, 0 stands still. It can be changed while it plays.</summary>
        public T AtSpeed(float factor)
        {
            tween.Speed = Math.Max(0, factor);
            return tween;
        }

        /// <summary>Takes as long as the way needs, instead of a fixed time.</summary>
        public T ByUnitsPerSecond(float speed)
        {
            tween.UnitsPerSecond = speed;
            return tween;
        }

        /// <summary>Goes on when the gameplay's tweens are ended.</summary>
        public T Lasting()
        {
            tween.IsLasting = true;
            return tween;
        }

        /// <summary>When the delay is over, before the first change.</summary>
        public T OnStart(Action call)
        {
            tween.StartCall += call;
            return tween;
        }

        public T OnUpdate(Action call)
        {
            tween.UpdateCall += call;
            return tween;
        }

        /// <summary>At the end of every round.</summary>
        public T OnStep(Action call)
        {
            tween.StepCall += call;
            return tween;
        }

        public T OnComplete(Action call)
        {
            tween.CompleteCall += call;
            return tween;
        }

        /// <summary>Only when it ends before its time.</summary>
        public T OnKill(Action call)
        {
            tween.KillCall += call;
            return tween;
        }
    }
}
