using Engine.Rendering;

namespace Engine.Hosting;

public sealed partial class World
{
    /// <summary>What the last frame shows.</summary>
    public DrawList Picture { get; } = new();

    /// <summary>The camera that is shown, if any.</summary>
    public Camera? Camera => Cameras.Count > 0 ? Cameras[^1] : null;

    internal List<Camera> Cameras { get; } = [];

    partial void CollectDrawList() => Picture.Collect(this);
}
