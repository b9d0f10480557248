namespace Engine.Rendering;

/// <summary>
/// A number that puts things in their drawing order: the layer, order, depth (far first) and place in the tree of the sorting group or,
/// without one, of the thing itself; inside a group then the thing's own order, depth and place.
/// </summary>
public static class SortKey
{
    private const int LayerBits = 12, OrderBits = 16, DepthBits = 20, PlaceBits = 20;

    public static UInt128 Of(int layer, int order, float depth, int place) =>
        new UInt128(0, Biased(layer, LayerBits) << (OrderBits + DepthBits) | Inner(order, depth)) << (PlaceBits * 2 + OrderBits + DepthBits)
        | new UInt128(0, (ulong)place) << (PlaceBits + OrderBits + DepthBits);

    public static UInt128 Of(UInt128 group, int order, float depth, int place) =>
        group | new UInt128(0, Inner(order, depth)) << PlaceBits | new UInt128(0, (ulong)place & ((1ul << PlaceBits) - 1));

    /// <summary>Depths differ from a thousandth of a unit on.</summary>
    private static ulong Inner(int order, float depth) =>
        Biased(order, OrderBits) << DepthBits | Biased((int)Math.Clamp(-depth * 1000, -1e6f, 1e6f), DepthBits);

    private static ulong Biased(int value, int bits)
    {
        int half = 1 << (bits - 1);
        return (ulong)(Math.Clamp(value, -half, half - 1) + half);
    }
}
