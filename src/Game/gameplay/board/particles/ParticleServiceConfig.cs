using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>One kind of effect. Emitters on the template's children play along with it.</summary>
public sealed record ParticleData(ParticleType ParticleType, int PoolCount, Func<GameObject> Template);

/// <summary>The effects of the board: what they are made of and how many of each can be seen at once.</summary>
public sealed class ParticleServiceConfig
{
    private static readonly Color Clear = Color.White.WithAlpha(0);
    private static readonly Gradient Fading = new((0, Color.White), (0.65f, Color.White), (1, Clear));

    public IReadOnlyList<ParticleData> Pools { get; init; } =
    [
        new(ParticleType.Merge, 4, static () => Template(Marks, Ring, Confetti, Flash)),
        new(ParticleType.CarTakeOffInPlace, 9, static () => Emitter("Particles", Gleam, 0, Layers.Marks + 2)),
        new(ParticleType.BoxExplosionSprites, 8, static () => Template(Shards, Dust)),
        new(ParticleType.BoxExplosionGlow, 8, static () => Template(Flash, Confetti)),
        new(ParticleType.CarSmoke, 12, static () => Template(Puffs)),
        new(ParticleType.KeySparks, 4, static () => Emitter("Particles", Sparks, 2, Layers.Board)), // over the lock, below the key
    ];

    /// <summary>Callers name the point on the ground; effects start a little above it.</summary>
    public Vector3 CarTakeOffParticleOffset { get; init; } = new(0, 0.3f, 0);

    /// <summary>The marks themselves are those of the car.</summary>
    public static ParticleEffect Marks { get; } = new()
    {
        Sprites = [Art.Get("car/roof-marks/purple")],
        Burst = 8,
        IsEven = true,
        Life = 0.5f,
        Size = 0.46f,
        Speed = 9,
        Drag = 9,
        Growth = RingShrinks,
        Colors = Gradient.White,
    };

    /// <summary>What remains of the paint, between the marks and a little farther out.</summary>
    private static ParticleEffect Confetti { get; } = new()
    {
        Sprites = [Art.Get("board/bead")],
        Burst = 16,
        IsEven = true,
        Life = (0.38f, 0.5f),
        Size = (0.2f, 0.34f),
        Speed = (10, 13),
        Drag = 9,
        Growth = RingShrinks,
        Colors = Gradient.White,
    };

    /// <summary>Lies on the ground for a moment where a car stood.</summary>
    private static ParticleEffect Gleam { get; } = new()
    {
        Sprites = [Art.Get("car/glow")],
        Burst = 1,
        Life = 0.4f,
        Size = 1.6f,
        Speed = 0,
        Growth = static t => 1 + 0.12f * t,
        Colors = new Gradient((0, Color.White.WithAlpha(0.6f)), (0.2f, Color.White.WithAlpha(0.5f)), (1, Clear)),
        Material = Material.Additive,
    };

    private static ParticleEffect Ring { get; } = new()
    {
        Sprites = [Art.Get("board/ring")],
        Burst = 1,
        Life = 0.32f,
        Size = 2.6f,
        Speed = 0,
        Growth = static t => 1 - (1 - t) * (1 - t),
        Colors = new Gradient((0, Color.White), (1, Clear)),
    };

    private static ParticleEffect Shards { get; } = new()
    {
        Sprites = [Art.Get("board/shard")],
        Burst = 12,
        Life = (0.5f, 0.8f),
        Size = (0.22f, 0.44f),
        Speed = (2, 4.5f),
        Gravity = new(0, -8),
        Drag = 1.5f,
        Angle = (0, 360),
        Spin = (-300, 300),
        Growth = static t => 1 - 0.5f * t * t,
        Colors = Fading,
    };

    private static ParticleEffect Dust { get; } = new()
    {
        Sprites = [Art.Get("car/puff")],
        Burst = 7,
        Life = (0.35f, 0.6f),
        Size = (0.35f, 0.6f),
        Speed = (0.8f, 1.8f),
        Drag = 3,
        Angle = (-40, 40),
        Growth = static t => 0.6f + 0.7f * t,
        Colors = new Gradient((0, Color.White.WithAlpha(0.9f)), (1, Clear)),
    };

    private static ParticleEffect Flash { get; } = new()
    {
        Sprites = [Art.Get("car/glow")],
        Burst = 1,
        Life = 0.35f,
        Size = 2.2f,
        Speed = 0,
        Growth = static t => 0.5f + 0.5f * t,
        Colors = new Gradient((0, Color.White), (1, Clear)),
    };

    private static ParticleEffect Puffs { get; } = Dust with { Burst = 4, Size = (0.24f, 0.42f), Speed = (0.3f, 0.9f) };

    private static ParticleEffect Sparks { get; } = Confetti with { Burst = 10, Size = (0.16f, 0.26f), Speed = (6.5f, 8.5f) };

    /// <summary>Pops up, flies out and is gone before it could get in the way.</summary>
    private static float RingShrinks(float t) => t < 0.2f ? 0.6f + 2.5f * t : 1.1f * MathF.Sqrt(1 - (t - 0.2f) / 0.8f);

    private static GameObject Template(ParticleEffect effect, params ReadOnlySpan<ParticleEffect> others)
    {
        var template = Emitter("Particles", effect, others.Length);
        for (int i = 0; i < others.Length; i++)
            template.Add(Emitter(new string('+', i + 1), others[i], i));
        return template;
    }

    /// <param name="name">Emitters with the same name throw alike.</param>
    private static GameObject Emitter(string name, ParticleEffect effect, int order, int layer = Layers.Air) =>
        new GameObject(name).With(new ParticleEmitter { Effect = effect, Layer = layer, Order = order });
}
