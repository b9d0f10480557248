using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>
/// Who may be seen, without the tree that they stand in: all renderers in tree order, with their sorting groups and masks. Read anew
/// only after the tree has changed.
/// </summary>
internal sealed class FlatTree
{
    private readonly List<(Scene Scene, int Version)> _known = [];

    public Buffer<Entry> Renderers { get; } = new(1024);

    public List<(SortingGroup Sorting, int Outer, int Place)> Groups { get; } = [];

    public List<(MaskGroup Group, int Outer)> Masks { get; } = [];

    public List<(SpriteMask Shape, int Mask)> MaskShapes { get; } = [];

    /// <summary>Groups and masks by their place in the lists, -1 for none.</summary>
    public record struct Entry(Renderer Renderer, int Group, int Mask);

    /// <summary>True if something has changed.</summary>
    public bool Follow(SceneManager scenes)
    {
        if (IsKnown(scenes))
            return false;
        Clear();
        _known.Clear();
        for (int i = 0; i <= scenes.Loaded.Count; i++)
        {
            var scene = At(scenes, i);
            _known.Add((scene, scene.Version));
            for (int root = 0; root < scene.Roots.Count; root++)
                Read(scene.Roots[root], -1, -1);
        }

        return true;
    }

    /// <summary>A tree that stands in no scene.</summary>
    public void Read(GameObject root)
    {
        Clear();
        Read(root, -1, -1);
    }

    private void Clear()
    {
        Renderers.Clear();
        Groups.Clear();
        Masks.Clear();
        MaskShapes.Clear();
    }

    private bool IsKnown(SceneManager scenes)
    {
        if (_known.Count != scenes.Loaded.Count + 1)
            return false;
        for (int i = 0; i < _known.Count; i++)
            if (At(scenes, i) is var scene && _known[i] != (scene, scene.Version))
                return false;
        return true;
    }

    /// <summary>The one that outlives all others comes last.</summary>
    private static Scene At(SceneManager scenes, int index) => index < scenes.Loaded.Count ? scenes.Loaded[index] : scenes.Lasting;

    private void Read(GameObject node, int group, int mask)
    {
        if (!node.IsActive)
            return;
        var components = node.ComponentList;
        foreach (var component in components)
            if (component is SortingGroup { IsEnabled: true } sorting)
            {
                Groups.Add((sorting, group, Renderers.Count));
                group = Groups.Count - 1;
            }
            else if (component is MaskGroup { IsEnabled: true } masking)
            {
                Masks.Add((masking, mask));
                mask = Masks.Count - 1;
            }

        foreach (var component in components)
            if (component is Renderer { IsEnabled: true } renderer)
                Renderers.Add() = new Entry(renderer, group, mask);
            else if (component is SpriteMask { IsEnabled: true } shape && mask >= 0)
                MaskShapes.Add((shape, mask));
        foreach (var child in node.ChildList)
            Read(child, group, mask);
    }
}
