using Engine.Animation;
using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>An ending silences the music for a sound of its own. Who stays longer than that sound hears the tune go on.</summary>
public sealed class TuneAfterEnding
{
    // After the last notes of WinScreen and LevelLose. Nothing sounds when a level is merely quit.
    public const float Win = 6.5f, Loss = 5, Quit = 0.8f;

    private double _end;
    private Tween? _return;

    /// <summary>An earlier ending that still sounds is heard out, too.</summary>
    public void ReturnAfter(float seconds)
    {
        double now = World.Current.Time.Now;
        _end = Math.Max(_end, now + seconds);
        _return?.Kill();
        _return = Tween.Delay((float)(_end - now), () =>
        {
            if (ContextsContainer.IsGamePlayContext)
                SignalBus.Get<PlayMusic>().Invoke(SoundType.WexmoorMusic);
        });
    }

    /// <summary>It plays already.</summary>
    public void StopWaiting() => _return?.Kill();
}
