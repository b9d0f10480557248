using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>
/// Everything below this object is drawn as one piece, in this layer and order; orders below it count among themselves. A group inside
/// another one takes one place there by its order, in the other's layer.
/// </summary>
public sealed class SortingGroup : Component
{
    public int Layer { get; set; } = Layers.Board;

    public int Order { get; set; }

    /// <summary>Sorts among all things even below another group: for what is lifted out of its surroundings, such as a counter above pop-ups.</summary>
    public bool StandsAlone { get; set; }
}
