using Engine.Rendering;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Journey;

/// <summary>Lets several things sparkle at once.</summary>
public sealed class ParticleAnimationPlayer(params IReadOnlyList<ParticleEmitter?> particleSystems) : SimpleAnimation
{
    public override void PlayAnimation()
    {
        foreach (var emitter in particleSystems)
            emitter?.Object.GetAllBelow<ParticleEmitter>().ForEach(each => each.Play());
    }
}
