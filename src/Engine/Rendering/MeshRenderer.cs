using Engine.Content;

namespace Engine.Rendering;

/// <summary>What one renderer changes of its mesh and material.</summary>
public sealed class MeshValues
{
    /// <summary>Adds white (up to 1) or takes light away (down to -1).</summary>
    public float Brightness { get; set; }

    public float Gloss { get; set; } = 1;

    /// <summary>A picture on the part of the mesh that carries one, such as the mark on a car's roof.</summary>
    public Sprite? Mark { get; set; }

    public Color MarkColor { get; set; } = Color.White;
}

/// <summary>A mesh. <see cref="Renderer.Color"/> tints the parts that its builder left open to that.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    public Material Material { get; set; } = Material.Lit;

    public MeshValues Values { get; init; } = new();

    /// <summary>A soft shadow of the mesh's <see cref="Mesh.Footprint"/> on the ground.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>From 0 (none) to 1 (all of the shadow).</summary>
    public float ShadowAlpha { get; set; } = 1;

    internal Stillness.Memory Memory;

    internal override IEnumerable<ITexture> Textures => Values.Mark is { } mark ? [mark.Page] : [];

    /// <summary>The list gathers meshes itself, copy by copy.</summary>
    internal override void Draw(DrawList list) => throw new NotSupportedException();
}
