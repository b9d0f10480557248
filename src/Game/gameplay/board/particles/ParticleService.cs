using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Keeps a fixed number of effects of each kind, so that none has to be made during play.</summary>
public sealed class ParticleService(ParticleServiceConfig config) : Component, IParticleService, IInitializable
{
    private const float UsualSeconds = 1.5f;

    // Like its sound, a merge that soon follows another one is greater than it. No two look quite alike.
    private const double SoonAgain = 2.2;
    private const int MostSoon = 5;
    private const float GrowthEach = 0.09f, SizeVaries = 0.06f, TurnVaries = 22.5f;

    private readonly Dictionary<ParticleType, List<ParticleEmitter>> _particlePool = [];
    private readonly Dictionary<ParticleEmitter, double> _busyUntil = [];
    private readonly Dictionary<BasicCarType, ParticleEffect> _marks = [];
    private readonly Random _looks = new(1); // the game's own dice decide what counts
    private double _lastMerge = double.NegativeInfinity;
    private int _soonMerges;

    public void Initialize()
    {
        foreach (var data in config.Pools)
        {
            List<ParticleEmitter> pool = [];
            for (int i = 0; i < data.PoolCount; i++)
            {
                var particle = data.Template();
                Object.Add(particle);
                pool.Add(particle.Get<ParticleEmitter>()!);
                _busyUntil[pool[i]] = 0;
            }

            _particlePool.Add(data.ParticleType, pool);
        }
    }

    public Color GetRespectiveColorForType(BasicCarType basicCarType) => CarPaints.Of(basicCarType).Base;

    public Color GetRespectiveShineColorForType(BasicCarType basicCarType) => CarPaints.Of(basicCarType).Light;

    public Color GetRespectiveSmokeColorForType(BasicCarType basicCarType) => Color.Lerp(Color.White, CarPaints.Of(basicCarType).Light, 0.3f);

    public ParticleEmitter? GetAvailableParticleType(ParticleType type, float releaseAfterSeconds)
    {
        if (!_particlePool.TryGetValue(type, out var pool))
            return null;
        double now = World.Current.Time.Now;
        foreach (var particle in pool)
        {
            if (_busyUntil[particle] > now)
                continue;
            _busyUntil[particle] = now + releaseAfterSeconds;
            return particle;
        }

        return null;
    }

    public ParticleEmitter? GetRandomParticleFromTypes(ParticleType[] types) => GetAvailableParticleType(RandomUtil.GetRandom(types), UsualSeconds);

    public void PlayAvailableParticleTypeAt(ParticleType type, Vector3 position, Color? color = null, Quaternion? rotation = null)
    {
        if (GetAvailableParticleType(type, UsualSeconds) is not { } particle)
            return;
        Place(particle, position, rotation ?? Quaternion.Identity);
        SetColorToParticleSystem(particle, color);
        Play(particle);
    }

    public void PlayMergeAt(Vector3 position, BasicCarType basicCarType)
    {
        if (GetAvailableParticleType(ParticleType.Merge, UsualSeconds) is not { } particle)
            return;
        if (!_marks.TryGetValue(basicCarType, out var marks))
            _marks.Add(basicCarType, marks = ParticleServiceConfig.Marks with { Sprites = [CarPaints.Of(basicCarType).Mark] });
        Place(particle, position, Quaternion.Identity);
        particle.Transform.Rotation = Rotations.AroundZ(TurnVaries * Either());
        particle.Transform.LocalScale = new Vector3(1 + GrowthEach * CountSoonMerges() + SizeVaries * Either());
        SetColorToParticleSystem(particle, GetRespectiveColorForType(basicCarType));
        particle.Effect = marks;
        particle.Color = Color.White; // the marks have their own colours
        Play(particle);
    }

    /// <summary>Tints it with the emitters right below it.</summary>
    public void SetColorToParticleSystem(ParticleEmitter particle, Color? color)
    {
        if (color is not { } tint)
            return;
        particle.Color = tint;
        foreach (var child in particle.Object.Children)
            if (child.Get<ParticleEmitter>() is { } below)
                below.Color = tint;
    }

    public void ReleaseParticleSystem(ParticleEmitter particle)
    {
        if (_busyUntil.ContainsKey(particle))
            _busyUntil[particle] = 0;
    }

    public void SetAllParticlesAsAvailable()
    {
        foreach (var pool in _particlePool.Values)
            foreach (var particle in pool)
                _busyUntil[particle] = 0;
    }

    private int CountSoonMerges()
    {
        double now = World.Current.Time.Now;
        _soonMerges = now - _lastMerge < SoonAgain ? Math.Min(_soonMerges + 1, MostSoon) : 0;
        _lastMerge = now;
        return _soonMerges;
    }

    /// <summary>From -1 to 1.</summary>
    private float Either() => 2 * _looks.NextSingle() - 1;

    private void Place(ParticleEmitter particle, Vector3 position, Quaternion rotation)
    {
        particle.Transform.Position = position + config.CarTakeOffParticleOffset - Vector3.Transform(new Vector3(0, 0.3f, 0), rotation);
        particle.Transform.Rotation = rotation;
    }

    private static void Play(ParticleEmitter particle)
    {
        particle.Play();
        foreach (var child in particle.Object.Children)
            child.Get<ParticleEmitter>()?.Play();
    }
}
