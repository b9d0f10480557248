using System.Numerics;
using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The shaders that paint grounds: the lawn's part and that of a place.</summary>
internal static class GroundShader
{
    public static readonly Shader Plaza = Load("plaza");
    public static readonly Shader Road = Load("road");
    public static readonly Shader Evening = new("evening", Read("evening"));

    public static Material Use(Shader shader, params ReadOnlySpan<(string Name, Vector4 Value)> numbers)
    {
        var material = new Material { Shader = shader };
        foreach (var (name, value) in numbers)
            material.Numbers[name] = value;
        return material;
    }

    private static Shader Load(string name) => new(name, Read("lawn") + Read(name));

    private static string Read(string name)
    {
        using var stream = typeof(GroundShader).Assembly.GetManifestResourceStream(name + ".glsl")!;
        return new StreamReader(stream).ReadToEnd();
    }
}
