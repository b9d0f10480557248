using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.EndlessPortal;

/// <summary>The gate at the upper end of the road, with the stars that spring from it.</summary>
public sealed class EndlessPortalHeaderAnimationView : Component
{
    private const float Width = 2.25f;

    private readonly ParticleEmitter _stars = Kit.Sparks(Width);

    public EndlessPortalHeaderAnimationView() => GatePicture.Create(Width).Object.With(this).Add(_stars.Object);

    public void PlayParticle() => _stars.Play();
}
