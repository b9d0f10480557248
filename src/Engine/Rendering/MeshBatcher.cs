using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Content;

namespace Engine.Rendering;

/// <summary>Gathers the copies of each mesh, so that all of them are one call, and their shadows, so that these are another.</summary>
internal sealed class MeshBatcher(Buffer<DrawCommand> commands)
{
    private const int FramesToKeep = 600;
    private const float PixelsForFineMeshes = 75;

    private readonly Dictionary<Kind, Batch> _batches = [];
    private readonly List<Kind> _gone = [];
    private float _pixelsPerUnit;

    private readonly record struct Kind(Mesh Mesh, Material Material, ITexture? Texture);

    private sealed class Batch
    {
        public readonly Buffer<MeshInstance> Items = new(16);
        public int Idle;
    }

    public Buffer<MeshInstance> Instances { get; } = new();

    public Buffer<ShadowInstance> Shadows { get; } = new();

    public void Clear(float pixelsPerUnit)
    {
        _pixelsPerUnit = pixelsPerUnit;
        Instances.Clear();
        Shadows.Clear();
        foreach (var (kind, batch) in _batches)
        {
            batch.Idle = batch.Items.Count == 0 ? batch.Idle + 1 : 0;
            batch.Items.Clear();
            if (batch.Idle > FramesToKeep)
                _gone.Add(kind);
        }

        foreach (var kind in _gone)
            _batches.Remove(kind);
        _gone.Clear();
    }

    /// <summary>A mesh that hides what is behind it: its place among the others doesn't matter.</summary>
    public void AddSolid(MeshRenderer renderer)
    {
        ref var batch = ref CollectionsMarshal.GetValueRefOrAddDefault(
            _batches, new Kind(Fitting(renderer), renderer.Material, renderer.Values.Mark?.Page), out _);
        batch ??= new Batch();
        batch.Items.Add() = Instance(renderer);
    }

    public void AddShadow(MeshRenderer renderer, in Footprint foot)
    {
        var matrix = renderer.Transform.LocalToWorld;
        var side = new Vector2(matrix.M11, matrix.M12);
        float width = side.Length(), length = new Vector2(matrix.M21, matrix.M22).Length();
        if (width < 1e-4f || length < 1e-4f)
            return;
        var centre = Vector3.Transform(new Vector3(foot.Centre, 0), matrix);
        float tall = foot.Height * MathF.Abs(matrix.M33);
        Shadows.Add() = new ShadowInstance(
            new Vector4(centre.X, centre.Y, side.X / width, side.Y / width),
            new Vector4(foot.Half.X * width, foot.Half.Y * length, renderer.Alpha * renderer.ShadowAlpha, tall),
            new Vector4(foot.Radius * MathF.Min(width, length), MathF.Max(0, -centre.Z), 0, 0));
    }

    /// <summary>Shadows first, then mesh by mesh.</summary>
    public void Finish()
    {
        if (Shadows.Count > 0)
            commands.Add() = new DrawCommand { Kind = DrawKind.Shadows, Material = Material.Plain, IsBlended = true, Count = Shadows.Count };
        foreach (var (kind, batch) in _batches)
        {
            if (batch.Items.Count == 0)
                continue;
            commands.Add() = new DrawCommand
            {
                Kind = DrawKind.Meshes,
                Depth = DepthUse.Write,
                Mesh = kind.Mesh,
                Material = kind.Material,
                Texture = kind.Texture,
                First = Instances.Count,
                Count = batch.Items.Count,
            };
            foreach (ref readonly var item in batch.Items.Span)
                Instances.Add() = item;
        }
    }

    /// <summary>A mesh in its place among the pictures: see-through, or lifted above the board.</summary>
    public void AddInOrder(MeshRenderer renderer, in DrawCommand like)
    {
        if (commands.Count > 0 && Continues(commands[commands.Count - 1], like))
            commands[commands.Count - 1].Count++;
        else
            commands.Add() = like with { First = Instances.Count, Count = 1 };
        Instances.Add() = Instance(renderer);
    }

    private bool Continues(in DrawCommand last, in DrawCommand like) =>
        last.First + last.Count == Instances.Count && like.Depth != DepthUse.WriteAnew
        && last with { First = 0, Count = 0, Depth = like.Depth } == like;

    /// <summary>The mesh, or its small stand-in while it is seen at that size.</summary>
    public Mesh Fitting(MeshRenderer renderer)
    {
        var mesh = renderer.Mesh!;
        return mesh.Small is { } small && _pixelsPerUnit * MathF.Abs(renderer.Transform.LocalToWorld.M33) < PixelsForFineMeshes ? small : mesh;
    }

    private static MeshInstance Instance(MeshRenderer renderer)
    {
        var m = renderer.Transform.LocalToWorld;
        var (values, color) = (renderer.Values, renderer.Color);
        var mark = values.Mark is { } sprite ? new Vector4(sprite.Low, sprite.High.X, sprite.High.Y) : default;
        return new MeshInstance(
            new Vector4(m.M11, m.M21, m.M31, m.M41),
            new Vector4(m.M12, m.M22, m.M32, m.M42),
            new Vector4(m.M13, m.M23, m.M33, m.M43),
            new Vector4(color.R, color.G, color.B, values.Gloss),
            mark,
            values.Mark is null ? default : values.MarkColor.ToVector(),
            new Vector4(values.Brightness, renderer.Material.IsLit ? 1 : 0, color.A, 0));
    }
}
