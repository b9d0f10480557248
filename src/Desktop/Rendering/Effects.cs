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
    private readonly EffectParameter[] _copy = [.. effect.Parameters.Where(static row => row.Name.StartsWith(Effects.CopyRow, StringComparison.Ordinal))];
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

    /// <summary>After <see cref="Apply"/>: the next copy of a mesh, where they aren't taken at once.</summary>
    public void ApplyCopy(ReadOnlySpan<Vector4> rows)
    {
        for (int i = 0; i < rows.Length; i++)
            _copy[i].SetValue(rows[i]);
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
    /// <summary>So begin the names of a copy's rows.</summary>
    public const string CopyRow = "aTex";

    private readonly Dictionary<string, ShaderProgram> _programs = [];
    private readonly Dictionary<Shader, ShaderProgram> _custom = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// Whether one call draws all copies of a mesh. Only this version promises it: a Mac, which gives MonoGame 2.1, has the functions, but they
    /// may do nothing. There each copy is a call of its own, and its rows are uniforms.
    /// </summary>
    public bool TakeCopiesAtOnce { get; } = string.CompareOrdinal(WindowLibrary.GraphicsVersion, "3.3") >= 0;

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

    private ShaderProgram Load(string vertex, string name, string fragment)
    {
        string code = Read(vertex + ".vert");
        if (!TakeCopiesAtOnce)
            code = code.Replace("attribute vec4 " + CopyRow, "uniform vec4 " + CopyRow, StringComparison.Ordinal);
        return new ShaderProgram(GlslEffect.Load(device, Glsl.Vertex(vertex, code), Glsl.Fragment(name, fragment)));
    }

    private static string Read(string name)
    {
        using var stream = typeof(Effects).Assembly.GetManifestResourceStream(name)!;
        return new StreamReader(stream).ReadToEnd();
    }
}
