using Engine.Animation;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>Starts the motion of its object when a screen asks for it. New code plays the <see cref="ClipPlayer"/> itself.</summary>
public sealed class AnimationController : Component
{
    public required string StartAnimationKey { get; init; }

    public Action? OnAnimationEndAction { get; set; }

    public void PlayAnimation() => Object.Get<ClipPlayer>()!.Play(StartAnimationKey);

    public void OnAnimationEnd() => OnAnimationEndAction?.Invoke();
}
