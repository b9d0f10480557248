using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Game.Tests.Gameplay.Board;

public sealed class ParticleServiceTests : GameTest
{
    private readonly ParticleService _particles = new(new ParticleServiceConfig
    {
        Pools = [new ParticleData(ParticleType.Merge, 2, static () =>
            new GameObject().With(new ParticleEmitter()).Add(new GameObject().With(new ParticleEmitter())))],
    });

    public ParticleServiceTests()
    {
        Scene.Add(new GameObject("Particles").With(_particles));
        _particles.Initialize();
    }

    [Fact]
    public void An_effect_is_lent_for_its_time_even_when_the_level_ends()
    {
        var first = Take();
        Assert.NotNull(first);
        Assert.NotNull(Take());
        Assert.Null(Take());
        Assert.Null(_particles.GetAvailableParticleType(ParticleType.CarSmoke, 1));

        Tweens.KillGameplay();
        Host.Run(1.6);
        Assert.Same(first, Take());

        _particles.SetAllParticlesAsAvailable();
        Assert.Same(first, Take());
    }

    [Fact]
    public void A_tint_reaches_the_emitters_right_below()
    {
        var particle = Take()!;
        _particles.SetColorToParticleSystem(particle, Color.Hex(0x336699));
        _particles.SetColorToParticleSystem(particle, null);
        Assert.Equal(Color.Hex(0x336699), particle.Object.Children[0].Get<ParticleEmitter>()!.Color);
    }

    [Fact]
    public void Quick_merges_burst_greater_and_greater()
    {
        float first = Merge(), second = Merge();
        Host.Run(3);
        float late = Merge();
        Assert.True(second > first && late < second, $"{first}, {second}, and after a pause {late}.");

        float Merge()
        {
            _particles.SetAllParticlesAsAvailable(); // then it is always the same one
            _particles.PlayMergeAt(Vector3.Zero, BasicCarType.Red);
            return Scene.Roots[^1].GetBelow<ParticleEmitter>()!.Transform.LocalScale.X;
        }
    }

    private ParticleEmitter? Take() => _particles.GetAvailableParticleType(ParticleType.Merge, 1.5f);
}
