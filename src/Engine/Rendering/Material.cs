using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// The colour of a quad's pixels as GLSL 1.20. It finds its picture in <c>uniform sampler2D Image</c>, its place in
/// <c>varying vec2 uv</c> and its tint in <c>varying vec4 color</c>, and answers premultiplied colours.
/// </summary>
public sealed record Shader(string Name, string Code);

/// <summary>How a surface is drawn. Renderers that share one are drawn together.</summary>
public sealed class Material
{
    /// <summary>As it is painted.</summary>
    public static readonly Material Plain = new();

    /// <summary>The toys' lacquer in the afternoon sun, for meshes.</summary>
    public static readonly Material Lit = new() { IsLit = true };

    /// <summary>Adds light to what is behind it.</summary>
    public static readonly Material Additive = new() { Glow = 1 };

    public bool IsLit { get; init; }

    /// <summary>From 0 (covers what is behind) to 1 (adds light to it). Not for meshes.</summary>
    public float Glow { get; init; }

    /// <summary>Replaces the usual one. Not for meshes.</summary>
    public Shader? Shader { get; init; }

    /// <summary>What the shader's <c>uniform vec4</c>s hold.</summary>
    public Dictionary<string, Vector4> Numbers { get; } = [];
}
