using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Desktop.Rendering;

/// <summary>
/// Packs plain GLSL into MonoGame's container for compiled effects (version 11, OpenGL), so that no effect compiler is needed.
/// Attributes are called aPosition, aNormal, aColorN and aTexN after their vertex elements; a uniform vec4 is a Vector4, a uniform
/// vec4[4] a Matrix (use mul4), a uniform sampler2D a texture.
/// </summary>
internal static class GlslEffect
{
    public static Effect Load(GraphicsDevice device, Glsl vertex, Glsl fragment)
    {
        // First the constants, then the textures. Each constant buffer arrives as one array of its own name, so every uniform gets one.
        List<Glsl.Uniform> all = [.. vertex.Uniforms.Concat(fragment.Uniforms).Distinct().OrderBy(uniform => uniform.IsTexture)];
        int constants = all.Count(uniform => !uniform.IsTexture);
        var stream = new MemoryStream();
        var to = new BinaryWriter(stream);
        to.Write("MGFX"u8);
        to.Write((byte)11);                                  // version of the container
        to.Write((byte)0);                                   // OpenGL
        to.Write(Key(vertex.Code + fragment.Code));
        to.Write(constants);
        for (int i = 0; i < constants; i++)
        {
            to.Write(all[i].Name);
            to.Write((short)(all[i].Length * 16));           // bytes
            to.Write(1);                                     // holds one parameter,
            to.Write(i);                                     // this one,
            to.Write((ushort)0);                             // from its start
        }

        to.Write(2);
        Write(to, fragment, all);
        Write(to, vertex, all);
        to.Write(all.Count);
        foreach (var uniform in all)
            Write(to, uniform);
        to.Write(1);                                         // one technique
        to.Write(fragment.Name);
        to.Write(0);
        to.Write(1);                                         // with one pass
        to.Write("");
        to.Write(0);
        to.Write(1);                                         // place of the vertex shader
        to.Write(0);                                         // place of the fragment shader
        for (int i = 0; i < 3; i++)
            to.Write(false);                                 // no blending, depth or rasterizer state of its own
        to.Write("MGFX"u8);
        return new Effect(device, stream.ToArray());
    }

    /// <summary>MonoGame keeps one effect for each key.</summary>
    private static int Key(string code)
    {
        int key = 17;
        foreach (char letter in code)
            key = unchecked(key * 31 + letter);
        return key;
    }

    private static void Write(BinaryWriter to, Glsl.Uniform uniform)
    {
        to.Write((byte)(uniform.IsTexture ? EffectParameterClass.Object
            : uniform.Length == 4 ? EffectParameterClass.Matrix : EffectParameterClass.Vector));
        to.Write((byte)(uniform.IsTexture ? EffectParameterType.Texture2D : EffectParameterType.Single));
        to.Write(uniform.Name);
        to.Write("");                                        // no semantic
        to.Write(0);                                         // no annotations
        to.Write((byte)(uniform.IsTexture ? 0 : uniform.Length));
        to.Write((byte)(uniform.IsTexture ? 0 : 4));
        to.Write(0);                                         // no array elements
        to.Write(0);                                         // no struct members
        for (int i = 0; !uniform.IsTexture && i < uniform.Length * 4; i++)
            to.Write(0f);
    }

    private static void Write(BinaryWriter to, Glsl shader, List<Glsl.Uniform> all)
    {
        to.Write(shader.IsVertex);
        to.Write(shader.Name);                               // named in compile errors
        to.Write("main");
        byte[] code = Encoding.ASCII.GetBytes(shader.Code);
        to.Write(code.Length);
        to.Write(code);
        List<Glsl.Uniform> textures = shader.Uniforms.FindAll(uniform => uniform.IsTexture);
        to.Write((byte)textures.Count);
        for (int i = 0; i < textures.Count; i++)
        {
            to.Write((byte)0);                               // 2D sampler
            to.Write((byte)i);                               // texture slot
            to.Write((byte)i);                               // sampler slot
            to.Write(false);                                 // no sampler state of its own
            to.Write(textures[i].Name);
            to.Write((byte)all.IndexOf(textures[i]));
        }

        to.Write((byte)(shader.Uniforms.Count - textures.Count));
        foreach (var uniform in shader.Uniforms)
            if (!uniform.IsTexture)
                to.Write((byte)all.IndexOf(uniform));
        to.Write((byte)shader.Attributes.Count);
        foreach (string attribute in shader.Attributes)
        {
            string usage = attribute[1..].TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
            to.Write(attribute);
            to.Write((byte)(usage == "Tex" ? VertexElementUsage.TextureCoordinate : Enum.Parse<VertexElementUsage>(usage)));
            to.Write((byte)(usage.Length + 1 < attribute.Length ? int.Parse(attribute.AsSpan(usage.Length + 1)) : 0));
            to.Write((short)0);                              // location, looked up later
        }
    }
}
