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

    public bool Misses(GameObject? thing)
    {
        if (thing is null || Front is not { } front)
            return false;
        SortingGroup? place = null;
        for (var node = thing; node is not null; node = node.Parent)
        {
            if (node == front)
                return false;
            if (node.Get<SortingGroup>() is not { IsEnabled: true } group)
                continue;
            place = group;
            if (group.StandsAlone)
                break;
        }

        return place is null || PlaceOf(place).CompareTo(PlaceOf(front.Get<SortingGroup>())) <= 0;
    }

    private static (int Layer, int Order) PlaceOf(SortingGroup? group) => group is null ? (Layers.Board, 0) : (group.Layer, group.Order);
}
