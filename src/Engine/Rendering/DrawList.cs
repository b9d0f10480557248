using Engine.Hosting;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>
/// All that one frame shows, sorted and batched: painted grounds, shadows and solid meshes, then everything else by layer, group,
/// order, depth and place in the tree. The window plays it call by call; tests can look at the same list.
/// </summary>
public sealed partial class DrawList
{
    private readonly Buffer<DrawCommand> _commands = new(64);
    private readonly QuadBatcher _quads;
    private readonly MeshBatcher _meshes;
    private readonly Buffer<Item> _items = new(1024);
    private readonly Buffer<UInt128> _keys = new(1024);
    private DrawCommand _like;
    private int _place;
    private int _meshLayer;

    public DrawList()
    {
        _quads = new QuadBatcher(_commands);
        _meshes = new MeshBatcher(_commands);
    }

    private record struct Item(Renderer Renderer, MaskGroup? Mask, int Layer);

    public CameraView View { get; private set; }

    public ReadOnlySpan<DrawCommand> Commands => _commands.Span;

    /// <summary>Four a quad.</summary>
    public Buffer<QuadVertex> Vertices => _quads.Sorted;

    public Buffer<MeshInstance> Instances => _meshes.Instances;

    public Buffer<ShadowInstance> Shadows => _meshes.Shadows;

    /// <summary>
    /// Most of a scene stands still. The calls marked so make one picture that can be kept until this number changes; 0 if there are none.
    /// </summary>
    public int StillVersion => _meshes.StillVersion;

    /// <summary>Where that picture is kept, these still meshes must write their depth before anything moving is drawn.</summary>
    public ReadOnlySpan<DrawCommand> Hiders => _meshes.Hiders.Span;

    internal void Collect(World world)
    {
        Begin(world.Camera is { } camera ? CameraView.Of(camera) : CameraView.Of(world.Screen));
        var scenes = world.Scenes;
        for (int i = 0; i < scenes.Loaded.Count; i++)
            Add(scenes.Loaded[i]);
        Add(scenes.Lasting);
        Finish();
    }

    /// <summary>A tree that stands in no scene, seen straight from above.</summary>
    internal void Collect(GameObject root, in CameraView view)
    {
        Begin(view);
        Add(root, null, default, null);
        Finish();
    }

    private void Begin(in CameraView view)
    {
        View = view;
        (_place, _meshLayer) = (0, int.MinValue);
        _commands.Clear();
        _items.Clear();
        _keys.Clear();
        _quads.Clear(view.Lean);
        _meshes.Clear(view.PixelsPerUnit);
        ForgetMasks();
    }

    private void Add(Scene scene)
    {
        for (int i = 0; i < scene.Roots.Count; i++)
            Add(scene.Roots[i], null, default, null);
    }

    private void Add(GameObject node, SortingGroup? group, UInt128 groupKey, MaskGroup? mask)
    {
        if (!node.IsActive)
            return;
        _place++;
        var components = node.ComponentList;
        foreach (var component in components)
            if (component is SortingGroup { IsEnabled: true } sorting)
                (group, groupKey) = (sorting, SortKey.Of(sorting.Layer, sorting.Order, node.Transform.Position.Z, _place));
            else if (component is MaskGroup { IsEnabled: true } masking)
                mask = masking;
        foreach (var component in components)
            if (component is Renderer renderer)
                Add(renderer, group, groupKey, mask);
            else if (component is SpriteMask { IsEnabled: true } shape && mask is not null)
                _maskShapes.Add((shape, mask));
        foreach (var child in node.ChildList)
            Add(child, group, groupKey, mask);
    }

    private void Add(Renderer renderer, SortingGroup? group, UInt128 groupKey, MaskGroup? mask)
    {
        if (!renderer.IsEnabled || !renderer.IsVisible || renderer.Color.A <= 0)
            return;
        int layer = group?.Layer ?? renderer.Layer;
        if (renderer is MeshRenderer mesh)
        {
            if (mesh.Mesh is not { Indices.Length: > 0 } || !IsSeen(mesh))
                return;
            if (mesh.CastsShadow && layer < Layers.Flat && mesh.Mesh.Footprint is { } foot)
                _meshes.AddShadow(mesh, foot);
            if (layer < Layers.Tutorial && mesh.Alpha >= 1 && mask is null)
            {
                _meshes.AddSolid(mesh);
                return;
            }
        }

        float depth = renderer.Transform.LocalToWorld.M43;
        _items.Add() = new Item(renderer, mask, layer);
        _keys.Add() = group is null ? SortKey.Of(layer, renderer.Order, depth, _place) : SortKey.Of(groupKey, renderer.Order, depth, _place);
    }

    private bool IsSeen(MeshRenderer renderer)
    {
        var matrix = renderer.Transform.LocalToWorld;
        float reach = renderer.Mesh!.Radius * 2 * MathF.Max(MathF.Abs(matrix.M11) + MathF.Abs(matrix.M12), MathF.Abs(matrix.M33));
        return matrix.M41 + reach > View.Min.X && matrix.M41 - reach < View.Max.X
            && matrix.M42 + reach > View.Min.Y && matrix.M42 - reach < View.Max.Y;
    }

    private void Finish()
    {
        Array.Sort(_keys.Items, _items.Items, 0, _items.Count);
        bool areSolidsIn = false;
        for (int i = 0; i < _items.Count; i++)
        {
            ref var item = ref _items[i];
            if (!areSolidsIn && item.Layer >= Layers.Marks)
            {
                AddSolids();
                areSolidsIn = true;
            }

            Draw(item);
        }

        if (!areSolidsIn)
            AddSolids();
        _quads.Finish();
        _meshes.FindHiders(Vertices, View.Lean);
    }

    private void AddSolids()
    {
        _meshes.Finish(View, _quads.Corners);
        _quads.Close();
    }

    private void Draw(in Item item)
    {
        bool isFlat = item.Layer >= Layers.Flat;
        _like = new DrawCommand
        {
            IsFlat = isFlat,
            IsBlended = true,
            Depth = item.Layer is >= Layers.Marks and < Layers.Tutorial ? DepthUse.Test : DepthUse.None,
            Material = Material.Plain,
        };
        UseMask(item.Mask);
        try
        {
            if (item.Renderer is MeshRenderer mesh)
                DrawInOrder(mesh, item.Layer);
            else
                item.Renderer.Draw(this);
        }
        catch (Exception error)
        {
            item.Renderer.IsEnabled = false; // once is enough: it would fail again in every frame
            World.Current.Report(error);
        }
    }

    private void DrawInOrder(MeshRenderer renderer, int layer)
    {
        bool isLifted = layer >= Layers.Tutorial;
        _like.Kind = DrawKind.Meshes;
        _like.Depth = isLifted && layer != _meshLayer ? DepthUse.WriteAnew : DepthUse.Write;
        _like.IsBlended = renderer.Alpha < 1;
        _like.Mesh = _meshes.Fitting(renderer);
        _like.Material = renderer.Material;
        _like.Texture = renderer.Values.Mark?.Page;
        _meshLayer = layer;
        _meshes.AddInOrder(renderer, _like, View.Lean);
    }
}
