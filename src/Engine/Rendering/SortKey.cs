namespace Engine.Rendering;

/// <summary>
/// A number that puts things in their drawing order: by the group that they stand in, and there by layer, order, depth (far first) and
/// place in the tree.
/// </summary>
public static class SortKey
{
    private const int LayerBits = 12, OrderBits = 16, DepthBits = 20, PlaceBits = 20;

    /// <summary>Depths differ from a thousandth of a unit on.</summary>
    public static UInt128 Of(int group, int layer, int order, float depth, int place) => new(
        (ulong)(uint)group << LayerBits | Biased(layer, LayerBits),
        (Biased(order, OrderBits) << DepthBits | Biased((int)Math.Clamp(-depth * 1000, -1e6f, 1e6f), DepthBits)) << PlaceBits | (uint)place);

    public static int GroupOf(UInt128 key) => (int)(ulong)(key >> (64 + LayerBits));

    private static ulong Biased(int value, int bits)
    {
        int half = 1 << (bits - 1);
        return (ulong)(Math.Clamp(value, -half, half - 1) + half);
    }
}
