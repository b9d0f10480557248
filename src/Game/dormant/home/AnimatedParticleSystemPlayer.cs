using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.Home.Journey;

/// <summary>Lets one of several things sparkle, when a clip says so.</summary>
public sealed class AnimatedParticleSystemPlayer(params IReadOnlyList<ParticleEmitter> particleSystem) : Component
{
    public void Play(int index) => particleSystem[index].Object.GetAllBelow<ParticleEmitter>().ForEach(each => each.Play());
}
