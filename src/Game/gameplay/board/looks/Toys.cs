using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What the toys on the board have in common: a scale and a handful of materials.</summary>
internal static class Toys
{
    /// <summary>Toys are modelled a little larger than life: a cell is 1.28 of their units wide, in the world it is 1.</summary>
    public const float Scale = 1 / 1.28f;

    public static readonly Surface Paint = new(Color.White, Tint: 1, Gloss: 1);
    public static readonly Surface Glass = new(Color.Hex(0x2C2150), Gloss: 0.9f);
    public static readonly Surface Rubber = new(Color.Hex(0x2B1B42), Gloss: 0.15f);
    public static readonly Surface Cream = new(Color.Hex(0xFFF9EC), Gloss: 0.6f, Glow: 0.15f);
    public static readonly Surface Stone = new(Color.Hex(0xFFE3C2), Gloss: 0.3f);
    public static readonly Surface Brass = new(Color.Hex(0xFABE5C), Gloss: 0.5f);
}
