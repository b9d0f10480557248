using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>A motion that is played on request, whatever it consists of.</summary>
public abstract class SimpleAnimation : Component
{
    public abstract void PlayAnimation();
}

/// <summary>Plays a named clip of its object.</summary>
public sealed class AnimationPlayer : SimpleAnimation
{
    private bool _isReversed;

    public required ClipPlayer Animation { get; init; }

    public required string AnimationName { get; init; }

    public float Speed { get; init; } = 1;

    /// <summary>Forwards, backwards, forwards.</summary>
    public bool PingPong { get; init; }

    public override void PlayAnimation()
    {
        if (_isReversed)
            Animation.PlayBackwards(AnimationName, Speed);
        else
            Animation.Play(AnimationName, speed: Speed);
        _isReversed ^= PingPong;
    }
}
