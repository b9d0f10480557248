using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The matches in the pictures that introduce Super Undo and Magnet. Each picture has its own and calls them.</summary>
internal sealed class BoosterPopupTutorialParticlePlayer : Component
{
    public ParticleEmitter? MatchParticleSuperUndo { get; init; }

    public ParticleEmitter? Match1ParticleMagnet { get; init; }

    public ParticleEmitter? Match2ParticleMagnet { get; init; }

    public void PlayMatchParticleSuperUndo() => MatchParticleSuperUndo?.Play();

    public void PlayMatch1ParticleMagnet() => Match1ParticleMagnet?.Play();

    public void PlayMatch2ParticleMagnet() => Match2ParticleMagnet?.Play();
}
