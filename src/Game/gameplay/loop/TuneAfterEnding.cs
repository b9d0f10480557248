using Engine.Animation;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>An ending silences the music for a sound of its own. Who stays longer than that sound hears the tune go on.</summary>
internal static class TuneAfterEnding
{
    // After the last notes of WinScreen and LevelLose. Nothing sounds when a level is merely quit.
    public const float Win = 6.5f, Loss = 5, Quit = 0.8f;

    public static Tween Return(float seconds) => Tween.Delay(seconds, () =>
    {
        if (ContextsContainer.IsGamePlayContext)
            SignalBus.Get<PlayMusic>().Invoke(SoundType.WexmoorMusic);
    });
}
