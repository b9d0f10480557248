using System.Numerics;
using Engine.Content;

namespace Engine.Rendering;

/// <summary>A value picked anew for each particle.</summary>
public readonly record struct Spread(float From, float To)
{
    public static implicit operator Spread(float value) => new(value, value);

    public static implicit operator Spread((float From, float To) pair) => new(pair.From, pair.To);
}

/// <summary>How particles are born, fly and fade. Plain tuning data, shared by all emitters of one kind.</summary>
public sealed record ParticleEffect
{
    /// <summary>Each particle takes one of them.</summary>
    public required IReadOnlyList<Sprite> Sprites { get; init; }

    /// <summary>Born at once when the emitter starts.</summary>
    public int Burst { get; init; }

    /// <summary>Born each second while the emitter plays.</summary>
    public float Rate { get; init; }

    /// <summary>Seconds until the emitter stops giving birth; 0: it plays until it is stopped.</summary>
    public float Duration { get; init; }

    public Spread Life { get; init; } = 1;

    /// <summary>Height of the sprite, in units.</summary>
    public Spread Size { get; init; } = 0.3f;

    public Spread Speed { get; init; } = 1;

    /// <summary>Degrees from straight up, counter-clockwise, relative to the object.</summary>
    public Spread Direction { get; init; } = (0, 360);

    /// <summary>Those born together share the directions out evenly, as a ring does.</summary>
    public bool IsEven { get; init; }

    /// <summary>Half the sides of the box in which particles are born.</summary>
    public Vector2 Area { get; init; }

    /// <summary>Speed won each second.</summary>
    public Vector2 Gravity { get; init; }

    /// <summary>Part of the speed lost each second.</summary>
    public float Drag { get; init; }

    /// <summary>Degrees at birth.</summary>
    public Spread Angle { get; init; }

    /// <summary>Degrees each second.</summary>
    public Spread Spin { get; init; }

    /// <summary>Colour over the life of a particle.</summary>
    public Gradient Colors { get; init; } = new((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>Factor on the size over the life of a particle.</summary>
    public Func<float, float> Growth { get; init; } = static _ => 1;

    public Material Material { get; init; } = Material.Plain;

    /// <summary>Particles stay where they were born when the object moves on.</summary>
    public bool StaysBehind { get; init; } = true;
}
