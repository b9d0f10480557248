using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Content;

namespace Engine.Rendering;

public enum DrawKind : byte
{
    /// <summary>Quads of <see cref="DrawList.Vertices"/>, four each, clockwise from the upper left.</summary>
    Pictures,

    /// <summary>The same, cut out of a field of distances.</summary>
    Letters,

    /// <summary>Copies of a mesh, out of <see cref="DrawList.Instances"/>.</summary>
    Meshes,

    /// <summary>Soft boxes on the ground, out of <see cref="DrawList.Shadows"/>.</summary>
    Shadows,
}

public enum DepthUse : byte
{
    None,

    /// <summary>Hidden by what stands in front, hides nothing.</summary>
    Test,

    Write,

    /// <summary>As <see cref="Write"/>, over everything that was drawn before.</summary>
    WriteAnew,
}

public enum MaskUse : byte
{
    None,

    /// <summary>Draws the mask's number where it is opaque and the masks around it are open, and no colour.</summary>
    Write,

    Inside,
}

/// <summary>One call to the graphics card.</summary>
public record struct DrawCommand
{
    public DrawKind Kind;
    public DepthUse Depth;
    public MaskUse MaskUse;

    /// <summary>From 1 to 255.</summary>
    public byte Mask;

    /// <summary>How many other masks lie around it; see <see cref="MaskBits"/>.</summary>
    public byte MaskDepth;

    /// <summary>All earlier masks are forgotten first.</summary>
    public bool ClearsMasks;

    /// <summary>Interface: seen straight on, after the scene has been finished.</summary>
    public bool IsFlat;

    /// <summary>Part of the picture that the window keeps; see <see cref="DrawList.StillVersion"/>.</summary>
    public bool IsStill;

    /// <summary>Lets what is behind shine through.</summary>
    public bool IsBlended;
    public ITexture? Texture;
    public Mesh? Mesh;
    public Material Material;

    /// <summary>The first quad, instance or shadow, and how many there are.</summary>
    public int First;
    public int Count;
}

/// <summary>A corner of a quad. Style: for letters the distance that is their edge.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct QuadVertex(Vector3 Position, uint Color, Vector2 Place, uint Style);

/// <summary>A copy of a mesh: rows of its matrix; tint and gloss; its mark's place on the texture; the mark's colour; brightness.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshInstance(Vector4 Row0, Vector4 Row1, Vector4 Row2, Vector4 Tint, Vector4 Mark, Vector4 MarkColor, Vector4 Light);

/// <summary>
/// A soft shadow. Box: centre and direction of its x axis; Size: half the sides, strength, height; Shape: corner radius, height over the
/// ground.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct ShadowInstance(Vector4 Box, Vector4 Size, Vector4 Shape);
