/*
 * Builds the ordered draw calls of one frame from a tree of renderers. Collect brings the tree up
 * to date, then Begin resets the state, AddGroups and Add cull and register what is seen, and
 * Finish goes through the sorted items and lets each renderer draw itself. Opaque, unmasked meshes
 * below Layers.Tutorial skip that sorting and go in together, just before the first item at
 * Layers.Marks or above. Quads and meshes share one command list, and _like holds the state for
 * the next call. The buffers are filled anew by each Collect, so read the results before the next
 * one.
 */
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
    private readonly FlatTree _tree = new();
    private readonly DrawOrder _order = new();
    private readonly Buffer<Item> _items = new(1024);
    /// <summary>
    /// The layer that counts for each group, by its index in the tree: a nested group takes that of
    /// the group around it.
    /// </summary>
    private readonly Buffer<int> _groupLayers = new(64);
    private DrawCommand _like;
    /// <summary>
    /// Layer of the last mesh drawn in order; tells DrawInOrder when a new layer begins.
    /// </summary>
    private int _meshLayer;

    public DrawList()
    {
        _quads = new QuadBatcher(_commands);
        _meshes = new MeshBatcher(_commands);
    }

    /// <summary>
    /// Layer is the group's if the renderer stands in one, not the renderer's own.
    /// </summary>
    private record struct Item(Renderer Renderer, int Mask, int Layer);

    public CameraView View { get; private set; }

    public ReadOnlySpan<DrawCommand> Commands => _commands.Span;

    /// <summary>Something large isn't ready for a moment: the last picture will do meanwhile.</summary>
    public bool IsUnfinished { get; internal set; }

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
        bool hasChanged = _tree.Follow(world.Scenes);
        Collect(world.Camera is { } camera ? CameraView.Of(camera) : CameraView.Of(world.Screen), hasChanged);
    }

    /// <summary>A tree that stands in no scene, seen straight from above.</summary>
    internal void Collect(GameObject root, in CameraView view)
    {
        // Replaces what the tree held, so the order can't build on the last frame and the change
        // is always reported.
        _tree.Read(root);
        Collect(view, hasTreeChanged: true);
    }

    private void Collect(in CameraView view, bool hasTreeChanged)
    {
        Begin(view);
        AddGroups();
        var renderers = _tree.Renderers.Span;
        for (int i = 0; i < renderers.Length; i++)
            try
            {
                Add(renderers[i], i);
            }
            catch (Exception error)
            {
                SwitchOff(renderers[i].Renderer, error);
            }

        _order.Finish(hasTreeChanged);
        Finish();
    }

    /// <summary>
    /// The view has to be set before FindOpenings, which projects the mask shapes through it.
    /// </summary>
    private void Begin(in CameraView view)
    {
        View = view;
        IsUnfinished = false;
        // Matches no real layer, so the first lifted mesh of a frame starts its depth anew.
        _meshLayer = int.MinValue;
        _commands.Clear();
        _items.Clear();
        _quads.Clear(view.Lean);
        _meshes.Clear(view.PixelsPerUnit);
        ForgetMasks();
        FindOpenings();
    }

    private void AddGroups()
    {
        var groups = _tree.Groups;
        var layers = _groupLayers.Fill(groups.Count);
        _order.Begin(groups.Count);
        for (int i = 0; i < groups.Count; i++)
        {
            var (sorting, outer, place) = groups[i];
            if (sorting.StandsAlone)
                outer = -1;
            // Reads the outer group's entry, so outer groups must come before inner ones in the
            // list.
            layers[i] = outer < 0 ? sorting.Layer : layers[outer];
            // Slot 0 is the top level and group i owns slot i + 1, so an outer of -1 lands in slot
            // 0.
            _order.Add(outer + 1, layers[i], sorting.Order, sorting.Transform.LocalToWorld.M43, place);
        }
    }

    private void Add(in FlatTree.Entry entry, int place)
    {
        var renderer = entry.Renderer;
        if (!renderer.IsVisible || renderer.Color.A <= 0)
            return;
        int layer = entry.Group < 0 ? renderer.Layer : _groupLayers[entry.Group];
        var matrix = renderer.Transform.LocalToWorld;
        if (renderer is MeshRenderer mesh)
        {
            if (mesh.Mesh is not { Indices.Length: > 0 } || !IsSeen(mesh))
                return;
            // Comes before the choice below, so see-through and masked meshes cast shadows too.
            if (mesh.CastsShadow && layer < Layers.Flat && mesh.Mesh.Footprint is { } foot)
                _meshes.AddShadow(mesh, foot);
            if (layer < Layers.Tutorial && mesh.Alpha >= 1 && entry.Mask < 0)
            {
                _meshes.AddSolid(mesh);
                return;
            }
        }
        else if (renderer.Extent is { } extent)
        {
            bool isFlat = layer >= Layers.Flat;
            // Openings are projected flat, so only interface items can be tested against them; the
            // scene is tested against the whole picture.
            var opening = isFlat && entry.Mask >= 0 ? _openings[entry.Mask] : Area.Picture;
            if (!View.Project(matrix, extent, isFlat).Touches(opening))
                return;
        }

        // The sorted order gives back indices into _items, so each item needs exactly one
        // _order.Add along with it.
        _items.Add() = new Item(renderer, entry.Mask, layer);
        // Within a group the layer is 0 for all, as the group itself is already sorted by its
        // layer.
        _order.Add(entry.Group + 1, entry.Group < 0 ? layer : 0, renderer.Order, matrix.M43, place);
    }

    private bool IsSeen(MeshRenderer renderer)
    {
        var matrix = renderer.Transform.LocalToWorld;
        // Radius 0.5 without scale or turn gives a reach of 1: with Max.X at 5, a mesh at x = 5.9
        // is kept and one at 6.1 is dropped.
        float reach = renderer.Mesh!.Radius * 2 * MathF.Max(MathF.Abs(matrix.M11) + MathF.Abs(matrix.M12), MathF.Abs(matrix.M33));
        return matrix.M41 + reach > View.Min.X && matrix.M41 - reach < View.Max.X
            && matrix.M42 + reach > View.Min.Y && matrix.M42 - reach < View.Max.Y;
    }

    private void Finish()
    {
        bool areSolidsIn = false;
        foreach (int index in _order.Items)
        {
            ref var item = ref _items[index];
            if (!areSolidsIn && item.Layer >= Layers.Marks)
            {
                AddSolids();
                areSolidsIn = true;
            }

            Draw(item);
        }

        // Nothing reached Layers.Marks, so the solids come last.
        if (!areSolidsIn)
            AddSolids();
        _quads.Finish();
        // Needs the finished vertices, so it follows _quads.Finish.
        _meshes.FindHiders(Vertices, View.Lean);
    }

    private void AddSolids()
    {
        _meshes.Finish(View, _quads.Corners);
        // Ends the current batch, so that quads above the solids aren't joined with those below.
        _quads.Close();
    }

    private void Draw(in Item item)
    {
        bool isFlat = item.Layer >= Layers.Flat;
        // Filled anew for each item, so no mask, mesh or texture leaks into the next. Items below
        // Layers.Marks are drawn before the solids and use no depth.
        _like = new DrawCommand
        {
            IsFlat = isFlat,
            IsBlended = true,
            Depth = item.Layer is >= Layers.Marks and < Layers.Tutorial ? DepthUse.Test : DepthUse.None,
            Material = Material.Plain,
        };
        try
        {
            // Reads IsFlat from _like and adds the mask to it, so it must follow the reset. Masks
            // nested too deep throw here and switch off this renderer alone.
            UseMask(item.Mask);
            if (item.Renderer is MeshRenderer mesh)
                DrawInOrder(mesh, item.Layer);
            else
                item.Renderer.Draw(this);
        }
        catch (Exception error)
        {
            SwitchOff(item.Renderer, error);
        }
    }

    private static void SwitchOff(Renderer renderer, Exception error)
    {
        renderer.IsEnabled = false; // once is enough: it would fail again in every frame
        World.Current.Report(error);
    }

    private void DrawInOrder(MeshRenderer renderer, int layer)
    {
        bool isLifted = layer >= Layers.Tutorial;
        _like.Kind = DrawKind.Meshes;
        // Of two meshes in a row in one lifted layer, the first gets WriteAnew and covers all
        // before it, the second Write, so that they hide each other by depth.
        _like.Depth = isLifted && layer != _meshLayer ? DepthUse.WriteAnew : DepthUse.Write;
        _like.IsBlended = renderer.Alpha < 1;
        _like.Mesh = _meshes.Fitting(renderer);
        _like.Material = renderer.Material;
        _like.Texture = renderer.Values.Mark?.Page;
        _meshLayer = layer;
        _meshes.AddInOrder(renderer, _like, View.Lean);
    }
}
