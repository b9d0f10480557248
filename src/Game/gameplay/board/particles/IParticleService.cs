using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

public enum ParticleType
{
    Merge = 0,
    BoxExplosionSprites = 1,
    BoxExplosionGlow = 2,
    CarTakeOffInPlace = 3,
    CarClick = 4,
    CarSmoke = 5,
    CarCollectible = 6,
    KeySparks = 7,
}

/// <summary>Short bursts over the board. When all of a kind are in the air, one more is left out.</summary>
public interface IParticleService
{
    Color GetRespectiveColorForType(BasicCarType basicCarType);

    Color GetRespectiveShineColorForType(BasicCarType basicCarType);

    Color GetRespectiveSmokeColorForType(BasicCarType basicCarType);

    /// <summary>A free effect, which the caller places, tints and plays. After the given time somebody else may get it.</summary>
    ParticleEmitter? GetAvailableParticleType(ParticleType type, float releaseAfterSeconds);

    void PlayAvailableParticleTypeAt(ParticleType type, Vector3 position, Color? color = null, Quaternion? rotation = null);

    /// <summary>Three cars became one: its roof marks fly.</summary>
    void PlayMergeAt(Vector3 position, BasicCarType basicCarType);

    void SetColorToParticleSystem(ParticleEmitter particle, Color? color);

    void ReleaseParticleSystem(ParticleEmitter particle);

    void SetAllParticlesAsAvailable();
}
