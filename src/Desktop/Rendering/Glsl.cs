namespace Desktop.Rendering;

/// <summary>A shader's text and what it declares, which is all that an effect needs to know.</summary>
internal sealed class Glsl
{
    // Clip space differs between window and render target; a vertex shader ends with emit(), which allows for that.
    private const string VertexHead = """
        uniform vec4 posFixup;
        vec4 mul4(vec4 m[4], vec4 v) { return vec4(dot(v, m[0]), dot(v, m[1]), dot(v, m[2]), dot(v, m[3])); }
        void emit(vec4 p) {
            p.y *= posFixup.y;
            p.xy += posFixup.zw * p.ww;
            p.z = p.z * 2.0 - p.w;
            gl_Position = p;
        }

        """;

    private Glsl(string name, bool isVertex, string code)
    {
        (Name, IsVertex) = (name, isVertex);
        Code = "#version 120\n" + (isVertex ? VertexHead : "") + code;
        foreach (string statement in code.Split(';'))
            Read(statement.TrimEnd().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
    }

    /// <param name="Length">In vectors of four numbers.</param>
    public readonly record struct Uniform(string Name, int Length, bool IsTexture);

    public string Name { get; }

    public bool IsVertex { get; }

    public string Code { get; }

    public List<Uniform> Uniforms { get; } = [];

    public List<string> Attributes { get; } = [];

    public static Glsl Vertex(string name, string code) => new(name + ".vert", true, code);

    public static Glsl Fragment(string name, string code) => new(name + ".frag", false, code);

    private void Read(string[] words)
    {
        if (words.Length < 3 || words[^3] is not ("uniform" or "attribute"))
            return;
        if (words[^3] == "attribute")
        {
            Attributes.Add(words[^1]);
            return;
        }

        string[] parts = words[^1].Split('[', ']');
        Uniforms.Add(new Uniform(parts[0], parts.Length > 1 ? int.Parse(parts[1]) : 1, words[^2] == "sampler2D"));
    }
}
