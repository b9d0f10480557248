/*
 * Collects a frame's meshes and shadows and turns them into instanced draw calls, each of which
 * names a run of the shared instance buffers by First and Count. A frame starts with Clear, then
 * takes solids and shadows, and only Finish splits them into still and moving ones, because that
 * decision needs them all. Meshes that need a place in the drawing order are appended after that,
 * as Finish marks all calls that it finds in the list. FindHiders comes last: it compares the
 * still meshes with everything that was noted as moving on the way.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Content;

namespace Engine.Rendering;

/// <summary>Gathers the copies of each mesh, so that all of them are one call, and their shadows, so that these are another.</summary>
internal sealed class MeshBatcher(Buffer<DrawCommand> commands)
{
    private const int FramesToKeep = 600;
    private const float PixelsForFineMeshes = 75;

    /// <summary>
    /// Batches outlive the frame, so that their buffers are used again; only their contents are
    /// cleared.
    /// </summary>
    private readonly Dictionary<Kind, Batch> _batches = [];
    private readonly List<Kind> _gone = [];
    private readonly Buffer<Solid> _solids = new(64);
    private readonly Buffer<Shade> _shades = new(64);
    /// <summary>
    /// Filled only while StillVersion isn't 0; nothing else needs to know what moves.
    /// </summary>
    private readonly Buffer<Mover> _moving = new(64);
    private readonly Stillness _stillness = new();
    private float _pixelsPerUnit;

    /// <summary>
    /// One call can draw only what agrees in all three; meshes and materials count as the same only
    /// if they are the same object.
    /// </summary>
    private readonly record struct Kind(Mesh Mesh, Material Material, ITexture? Texture);

    private sealed class Batch
    {
        public readonly Buffer<MeshInstance> Still = new(16);
        public readonly Buffer<MeshInstance> Moving = new(16);
        public int Idle;

        public bool IsEmpty => Still.Count + Moving.Count == 0;
    }

    /// <param name="Bottom">Where it is farthest from the viewer.</param>
    private record struct Mover(Area Area, float Bottom);

    private record struct Solid(MeshRenderer Renderer, Batch Batch, MeshInstance Look);

    private record struct Shade(MeshRenderer Renderer, ShadowInstance Look);

    public Buffer<MeshInstance> Instances { get; } = new();

    public Buffer<ShadowInstance> Shadows { get; } = new();

    /// <summary>Still meshes that may stand in front of something that moves: calls that only write depth.</summary>
    public Buffer<DrawCommand> Hiders { get; } = new(8);

    /// <summary>
    /// 0 while there is no kept picture: then shadows aren't depth-tested and no hiders are sought.
    /// </summary>
    public int StillVersion => _stillness.Version;

    public void Clear(float pixelsPerUnit)
    {
        _solids.Clear();
        _shades.Clear();
        _moving.Clear();
        Hiders.Clear();
        _stillness.Begin();
        _pixelsPerUnit = pixelsPerUnit;
        Instances.Clear();
        Shadows.Clear();
        foreach (var (kind, batch) in _batches)
        {
            // Looks at what the last frame left, so it has to come before the clearing. A batch is
            // dropped at the 601st Clear in a row that finds it empty; a single use starts the
            // count again.
            batch.Idle = batch.IsEmpty ? batch.Idle + 1 : 0;
            batch.Still.Clear();
            batch.Moving.Clear();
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
        var mesh = Fitting(renderer);
        // The reference points into the dictionary, so assigning a new batch stores it there
        // without a second lookup. It must not be used after another entry is added.
        ref var batch = ref CollectionsMarshal.GetValueRefOrAddDefault(
            _batches, new Kind(mesh, renderer.Material, renderer.Values.Mark?.Page), out _);
        batch ??= new Batch();
        var look = Instance(renderer);
        _stillness.Watch(renderer, mesh, look);
        // The look is put aside with its batch; whether it goes to the still or the moving copies
        // is open until Finish.
        _solids.Add() = new Solid(renderer, batch, look);
    }

    public void AddShadow(MeshRenderer renderer, in Footprint foot)
    {
        var matrix = renderer.Transform.LocalToWorld;
        var side = new Vector2(matrix.M11, matrix.M12);
        float width = side.Length(), length = new Vector2(matrix.M21, matrix.M22).Length();
        // Seen from above, such a mesh has shrunk to a line or a point; this also keeps the
        // divisions by width below from zero.
        if (width < 1e-4f || length < 1e-4f)
            return;
        var centre = Vector3.Transform(new Vector3(foot.Centre, 0), matrix);
        float tall = foot.Height * MathF.Abs(matrix.M33);
        // The first vector holds centre and unit direction, the second the scaled half sizes,
        // opacity and height. The corner radius follows the smaller scale: 0.15 under scales of 2
        // and 1 stays 0.15. The last value used is how far the centre lies on the negative side of
        // Z, 0 if it doesn't.
        var look = new ShadowInstance(
            new Vector4(centre.X, centre.Y, side.X / width, side.Y / width),
            new Vector4(foot.Half.X * width, foot.Half.Y * length, renderer.Alpha * renderer.ShadowAlpha, tall),
            new Vector4(foot.Radius * MathF.Min(width, length), MathF.Max(0, -centre.Z), 0, 0));
        _stillness.Watch(renderer, look);
        _shades.Add() = new Shade(renderer, look);
    }

    /// <summary>Shadows first, then mesh by mesh; of both what stands still comes first.</summary>
    /// <param name="ground">The corners of all that was drawn before.</param>
    public void Finish(in CameraView view, ReadOnlySpan<QuadVertex> ground)
    {
        // Has to run before anything below, which reads StillVersion and Has. If it answers true,
        // all solids of this frame join what stands still.
        if (_stillness.Decide(view, commands, ground))
            foreach (ref readonly var solid in _solids.Span)
                _stillness.Join(solid.Renderer);
        // At this point the list holds only what was drawn before the meshes; the calls added
        // below set their own flag.
        for (int i = 0; i < commands.Count; i++)
            commands[i].IsStill = StillVersion != 0;
        foreach (ref readonly var solid in _solids.Span)
            (_stillness.Has(solid.Renderer) ? solid.Batch.Still : solid.Batch.Moving).Add() = solid.Look;
        AddShadows(areStill: true);
        AddShadows(areStill: false);
        AddMeshes(areStill: true, view.Lean);
        AddMeshes(areStill: false, view.Lean);
    }

    /// <summary>To be called when all quads are in their calls.</summary>
    public void FindHiders(Buffer<QuadVertex> corners, float lean)
    {
        if (StillVersion == 0)
            return;
        // Quads that are depth-tested can be hidden too, so each of them joins the movers, four
        // corners at a time. Calls of another kind or depth use fail the condition at once and add
        // nothing.
        foreach (ref readonly var command in commands.Span)
            for (int i = command.First * 4; command is { Kind: <= DrawKind.Letters, Depth: DepthUse.Test } && i < (command.First + command.Count) * 4; i += 4)
                _moving.Add() = Of(corners[i].Position, corners[i + 1].Position, corners[i + 2].Position, corners[i + 3].Position, lean);
        foreach (var (kind, batch) in _batches)
        {
            // A call draws one unbroken run, so the still copies that matter are appended once
            // more instead of being picked out of their first run.
            int first = Instances.Count;
            foreach (ref readonly var item in batch.Still.Span)
                if (MayHide(Area.Around(kind.Mesh, item, lean, out float top), top))
                    Instances.Add() = item;
            if (Instances.Count > first)
                Hiders.Add() = Call(kind) with { Mesh = kind.Mesh.Small ?? kind.Mesh, First = first, Count = Instances.Count - first };
        }
    }

    /// <summary>
    /// The greatest Z of the corners counts: one reaching from -1 to 0.5 has its bottom at 0.5.
    /// </summary>
    private static Mover Of(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float lean) =>
        new(Area.Around(a, b, c, d, lean), MathF.Max(MathF.Max(a.Z, b.Z), MathF.Max(c.Z, d.Z)));

    /// <summary>
    /// A mover matters only if it reaches farther back than the mesh's top and their areas touch. A
    /// bottom of 0.5 passes against a top of -0.2, one of -0.3 doesn't. Movers noted with
    /// float.MaxValue pass this test at any height, so for them the area alone decides.
    /// </summary>
    private bool MayHide(in Area area, float top)
    {
        foreach (ref readonly var other in _moving.Span)
            if (other.Bottom > top && other.Area.Touches(area))
                return true;
        return false;
    }

    /// <summary>
    /// Called once for the still and once for the moving shadows, each giving one call, or none if
    /// there are no such shadows.
    /// </summary>
    private void AddShadows(bool areStill)
    {
        int first = Shadows.Count;
        foreach (ref readonly var shade in _shades.Span)
        {
            if (_stillness.Has(shade.Renderer) != areStill)
                continue;
            Shadows.Add() = shade.Look;
            if (!areStill && StillVersion != 0)
                _moving.Add() = new Mover(Area.Around(shade.Look), float.MaxValue);
        }

        if (Shadows.Count > first)
            commands.Add() = new DrawCommand
            {
                Kind = DrawKind.Shadows,
                Depth = areStill || StillVersion == 0 ? DepthUse.None : DepthUse.Test, // must not fall on what stands in the kept picture
                Material = Material.Plain,
                IsBlended = true,
                IsStill = areStill,
                First = first,
                Count = Shadows.Count - first,
            };
    }

    private void AddMeshes(bool areStill, float lean)
    {
        foreach (var (kind, batch) in _batches)
        {
            var items = areStill ? batch.Still : batch.Moving;
            if (items.Count == 0)
                continue;
            // First is read before the copies are appended, so it is the index of the first of
            // them.
            commands.Add() = Call(kind) with { IsStill = areStill, First = Instances.Count, Count = items.Count };
            foreach (ref readonly var item in items.Span)
            {
                Instances.Add() = item;
                if (!areStill && StillVersion != 0)
                    _moving.Add() = new Mover(Area.Around(kind.Mesh, item, lean, out _), float.MaxValue);
            }
        }
    }

    private static DrawCommand Call(in Kind kind) => new()
    {
        Kind = DrawKind.Meshes,
        Depth = DepthUse.Write,
        Mesh = kind.Mesh,
        Material = kind.Material,
        Texture = kind.Texture,
    };

    /// <summary>A mesh in its place among the pictures: see-through, or lifted above the board.</summary>
    public void AddInOrder(MeshRenderer renderer, in DrawCommand like, float lean)
    {
        // Must be asked before the new copy is appended, since it compares the last call's end
        // with the count of instances.
        if (commands.Count > 0 && Continues(commands[commands.Count - 1], like))
            commands[commands.Count - 1].Count++;
        else
            commands.Add() = like with { First = Instances.Count, Count = 1 };
        var look = Instance(renderer);
        Instances.Add() = look;
        if (StillVersion != 0 && like.Depth == DepthUse.Write)
            _moving.Add() = new Mover(Area.Around(like.Mesh!, look, lean, out _), float.MaxValue);
    }

    /// <summary>
    /// The last call can grow only if its run ends where the next copy will go: First 10 and Count
    /// 3 need 13 instances. Everything but the run and the depth use must be equal. A mesh that
    /// asks for WriteAnew starts its own call, but later ones may join it.
    /// </summary>
    private bool Continues(in DrawCommand last, in DrawCommand like) =>
        last.First + last.Count == Instances.Count && like.Depth != DepthUse.WriteAnew
        && last with { First = 0, Count = 0, Depth = like.Depth } == like;

    /// <summary>The mesh, or its small stand-in while it is seen at that size.</summary>
    public Mesh Fitting(MeshRenderer renderer)
    {
        // The renderer must have a mesh. At 100 pixels per unit and a Z scale of 0.5 it has 50
        // pixels, below 75, and the small one is taken; at 0.75 it has exactly 75 and keeps the
        // fine one.
        var mesh = renderer.Mesh!;
        return mesh.Small is { } small && _pixelsPerUnit * MathF.Abs(renderer.Transform.LocalToWorld.M33) < PixelsForFineMeshes ? small : mesh;
    }

    private static MeshInstance Instance(MeshRenderer renderer)
    {
        var m = renderer.Transform.LocalToWorld;
        var (values, color) = (renderer.Values, renderer.Color);
        var mark = values.Mark is { } sprite ? new Vector4(sprite.Low, sprite.High.X, sprite.High.Y) : default;
        // The matrix is turned over: each of the first three vectors gives one coordinate of the
        // place as its dot product with (x, y, z, 1). Without a mark, its rectangle and colour are
        // all zero.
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
