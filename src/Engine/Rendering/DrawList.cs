using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>All that one frame shows, sorted and batched.</summary>
public sealed class DrawList
{
    internal void Collect(World world)
    {
    }
}
