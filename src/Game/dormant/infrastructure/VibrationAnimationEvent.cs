using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Lets a clip of its object be felt: the clip names <see cref="OnAnimationEvent"/> at the right moment.</summary>
public sealed class VibrationAnimationEvent : Component
{
    private ClipPlayer? _player;

    public void OnAnimationEvent() => SignalBus.Get<PlayVibrationSignal>().Invoke(VibrationType.ButtonClick);

    protected override void OnEnabled()
    {
        _player = Object.Get<ClipPlayer>();
        _player?.Reached += OnReached;
    }

    protected override void OnDisabled()
    {
        _player?.Reached -= OnReached;
    }

    private void OnReached(string name)
    {
        if (name == nameof(OnAnimationEvent))
            OnAnimationEvent();
    }
}

public static class AnimatorUtils
{
    /// <summary>Seconds; 0 for a clip that the player doesn't have.</summary>
    public static float GetAnimationClipLength(ClipPlayer animator, string animationName) => animator.LengthOf(animationName);
}
