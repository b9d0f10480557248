using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Everything below this object is drawn as one piece, in this layer and order; orders below it count among themselves.</summary>
public sealed class SortingGroup : Component
{
    public int Layer { get; set; } = Layers.Board;

    public int Order { get; set; }
}
