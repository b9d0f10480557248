using System.Runtime.CompilerServices;

namespace LevelMaker.Play;

/// <summary>One set of cells for each colour.</summary>
[InlineArray(10)]
public struct ColourCells
{
    private ulong _first;
}

/// <summary>How far each queue or elevator of a board has come.</summary>
[InlineArray(8)]
public struct Progress
{
    private byte _first;
}

/// <summary>A board and its holder between two taps, small enough to be copied for every thought of a player.</summary>
/// <remarks>Sets of cells are bits, row by row from the exit row.</remarks>
public struct BoardState
{
    /// <summary>Cars and boxes by the colour of the car.</summary>
    public ColourCells Colours;
    public ulong Cars;
    public ulong Boxes;

    /// <summary>Cells that a waiting queue keeps closed even while they are empty.</summary>
    public ulong Locked;

    /// <summary>Cells under a closed curtain.</summary>
    public ulong Curtained;

    /// <summary>Cells whose car still has its key.</summary>
    public ulong Keys;
    public Progress Queues;
    public Progress Layers;
    public int OpenCurtains;

    /// <summary>The holder: four bits for each colour.</summary>
    public ulong Holder;
    public int Held;

    /// <summary>Cars that were never tapped, hidden ones included.</summary>
    public int Left;

    public readonly bool IsLost => Held >= Rules.Places;

    public readonly bool IsWon => Left == 0 && Held == 0;

    public readonly int HeldOf(int colour) => (int)(Holder >> (4 * colour)) & 15;

    public readonly int ColourAt(ulong cell)
    {
        for (int colour = 0; colour < 10; colour++)
            if ((Colours[colour] & cell) != 0)
                return colour;
        return -1;
    }
}
