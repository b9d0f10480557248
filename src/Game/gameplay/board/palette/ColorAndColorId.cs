using Engine.Rendering;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The colours that a palette can offer.</summary>
public enum ColorId
{
    BLACK = -1,
    LBLUE = 0,
    DBLUE = 1,
    ORANGE = 2,
    LGREEN = 3,
    DGREEN = 4,
    WHITE = 5,
    WINE = 6,
    BROWN = 7,
    YELLOW = 8,
    VIOLET = 9,
    PINK = 10,
    RED = 11,
}

/// <summary>A colour of a palette and how it is shown.</summary>
public sealed class ColorAndColorId
{
    public Color Color { get; init; }

    public ColorId ColorId { get; init; }
}

public static class ColorAndColorIdHelper
{
    /// <summary>How often the last colour is repeated at the end of the list.</summary>
    public static int GetHeightOfLastColor(IReadOnlyList<ColorAndColorId> colorOrders) =>
        colorOrders.Reverse().TakeWhile(color => color == colorOrders[^1]).Count();
}
