using System.Numerics;

namespace Engine.Rendering;

/// <summary>Light that falls over the whole scene and is strongest at its upper left corner.</summary>
/// <param name="Tint">What it multiplies colours with.</param>
/// <param name="Glow">What it adds to them.</param>
public readonly record struct Sunlight(Vector3 Tint, Vector3 Glow)
{
    public static readonly Sunlight Afternoon = new(new Vector3(1.10f, 1.06f, 0.86f), new Vector3(0.11f, 0.10f, 0.01f));
}
