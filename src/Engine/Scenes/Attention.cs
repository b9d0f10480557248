using Engine.Rendering;

namespace Engine.Scenes;

/// <summary>
/// Where the player looks, such as at a pop-up. Motion without end that lies behind rests meanwhile: in the dark nobody misses it, and what
/// stands still is kept as one picture. What is on its way arrives, and what changes is shown.
/// </summary>
public sealed class Attention
{
    private GameObject? _front;

    /// <summary>Null while all is looked at.</summary>
    public GameObject? Front
    {
        get => _front is { IsActiveInScene: true } ? _front : null;
        set => _front = value;
    }

    internal bool Misses(GameObject? thing)
    {
        if (thing is null || Front is not { } front)
            return false;
        int layer = int.MinValue;
        for (var node = thing; node is not null; node = node.Parent)
        {
            if (node == front)
                return false;
            if (node.Get<SortingGroup>() is not { } group)
                continue;
            layer = group.Layer;
            if (group.StandsAlone)
                break;
        }

        return layer <= (front.Get<SortingGroup>()?.Layer ?? Layers.Board);
    }
}
