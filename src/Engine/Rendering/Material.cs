namespace Engine.Rendering;

public enum Shading
{
    /// <summary>As it is painted.</summary>
    Plain,

    /// <summary>Lacquer in the afternoon sun; for meshes.</summary>
    Lit,
}

/// <summary>How a surface is drawn. Renderers that share one are drawn together.</summary>
public sealed class Material
{
    /// <summary>The toys' lacquer.</summary>
    public static readonly Material Lit = new() { Shading = Shading.Lit };

    public static readonly Material Plain = new();

    /// <summary>Adds light to what is behind it.</summary>
    public static readonly Material Additive = new() { Glow = 1 };

    /// <summary>Without its colours: what can't be used now.</summary>
    public static readonly Material Gray = new() { Grayness = 1 };

    public Shading Shading { get; init; }

    /// <summary>From 0 (covers what is behind) to 1 (adds light to it).</summary>
    public float Glow { get; init; }

    public float Grayness { get; init; }
}
