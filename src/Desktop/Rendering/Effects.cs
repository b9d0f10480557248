using System.Numerics;
using Engine.Rendering;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>An effect with the parameters that change most at hand.</summary>
internal sealed class ShaderProgram(Effect effect)
{
    private readonly EffectParameter _view = effect.Parameters["ViewProjection"];
    private readonly EffectParameter? _image = effect.Parameters["Image"];
    private readonly EffectParameter? _behind = effect.Parameters["Behind"];
    private readonly EffectPass _pass = effect.CurrentTechnique.Passes[0];
    private Matrix4x4 _knownView;

    public void Apply(in Matrix4x4 view, Texture2D? image, Texture2D? behind = null)
    {
        if (_knownView != view)
            _view.SetValue(_knownView = view); // every value that is set is sent, also the same again
        _image?.SetValue(image);
        _behind?.SetValue(behind);
        _pass.Apply();
    }

    public void Set(Dictionary<string, Vector4> numbers)
    {
        foreach (var (name, value) in numbers)
            effect.Parameters[name]?.SetValue(value);
    }
}

/// <summary>All shaders, compiled when they are first used.</summary>
internal sealed class Effects(GraphicsDevice device)
{
    private readonly Dictionary<string, ShaderProgram> _programs = [];
    private readonly Dictionary<Shader, ShaderProgram> _custom = new(ReferenceEqualityComparer.Instance);

    public ShaderProgram Picture => Get("quad", "picture");

    public ShaderProgram Copy => Get("quad", "copy");

    public ShaderProgram Mask => Get("quad", "mask");

    public ShaderProgram Letters => Get("quad", "letters");

    public ShaderProgram Finish => Get("quad", "finish");

    public ShaderProgram Mesh => Get("mesh", "mesh");

    public ShaderProgram Shadow => Get("shadow", "shadow");

    public ShaderProgram this[Shader shader]
    {
        get
        {
            if (!_custom.TryGetValue(shader, out var program))
                _custom[shader] = program = Load("quad", shader.Name, shader.Code);
            return program;
        }
    }

    private ShaderProgram Get(string vertex, string fragment)
    {
        if (!_programs.TryGetValue(fragment, out var program))
            _programs[fragment] = program = Load(vertex, fragment, Read(fragment + ".frag"));
        return program;
    }

    private ShaderProgram Load(string vertex, string name, string fragment) =>
        new(GlslEffect.Load(device, Glsl.Vertex(vertex, Read(vertex + ".vert")), Glsl.Fragment(name, fragment)));

    private static string Read(string name)
    {
        using var stream = typeof(Effects).Assembly.GetManifestResourceStream(name)!;
        return new StreamReader(stream).ReadToEnd();
    }
}
