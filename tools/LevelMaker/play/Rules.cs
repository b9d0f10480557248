using System.Numerics;
using LevelFormat;
using Modules.Contexts.GamePlay.Motion.Holder;

namespace LevelMaker.Play;

/// <summary>The game's rules at rest: what a tap changes once everything stands still again.</summary>
/// <remarks>Fast enough to play a board hundreds of times while it is being made; nothing is allocated in play.</remarks>
public sealed partial class Rules
{
    /// <summary>The holder's places.</summary>
    public const int Places = HolderRules.StackCapacity;

    private readonly int _width;
    private readonly ulong _all;
    private readonly ulong _exitRow;
    private readonly ulong _notLeft;
    private readonly ulong _notRight;
    private readonly ulong _solid;
    private readonly (ulong Exit, byte[] Cars)[] _queues;
    private readonly int _crossroads;
    private readonly (ulong Cells, int Key)[] _curtains;
    private readonly (ulong Block, (ulong Cell, int Colour, bool IsBox)[][] Layers)[] _elevators;
    private readonly byte[] _keys = new byte[64];
    private readonly BoardState _start;

    public ref readonly BoardState Start => ref _start;

    public static bool CanPlay(Board board) => Refuse(board) is null;

    /// <summary>Why the board can't be played here.</summary>
    public static string? Refuse(Board board)
    {
        if (board.Items.Length > 64)
            return "it has more than 64 cells, too many to be played here";
        return board.Items.FirstOrDefault(item => item is Blocker { IsObstacle: false } and not Feeder) is { } unknown
            ? $"the level maker has no rules for its {unknown.GetType().Name.ToLowerInvariant()}"
            : null;
    }

    /// <summary>The cars that have a road to the exit row.</summary>
    public ulong Free(in BoardState state)
    {
        ulong open = _all & ~(state.Cars | state.Boxes | _solid | state.Locked | state.Curtained);
        ulong reached = open & _exitRow;
        while (true)
        {
            ulong next = reached | (Around(reached) & open);
            if (next == reached)
                break;
            reached = next;
        }

        return (_exitRow | Around(reached)) & state.Cars & ~state.Curtained;
    }

    /// <summary>The cells above, below and beside these.</summary>
    public ulong Around(ulong cells) =>
        ((cells << _width) | (cells >> _width) | ((cells & _notRight) << 1) | ((cells & _notLeft) >> 1)) & _all;

    /// <summary>What a player knows of the board after a tap: all cars that stood there, and the one that waits beside a crossroad.</summary>
    public ulong Known(in BoardState before, ulong tapped)
    {
        for (int i = 0; i < _crossroads; i++)
            if (_queues[i].Exit == tapped && before.Queues[i] < _queues[i].Cars.Length)
                return before.Cars;
        return before.Cars & ~tapped;
    }

    /// <summary>The cells whose next car can be seen before the one that stands there has left: it waits in a side street.</summary>
    public ulong Waiting(in BoardState state)
    {
        ulong waiting = 0UL;
        for (int i = 0; i < _crossroads; i++)
            if (state.Queues[i] < _queues[i].Cars.Length)
                waiting |= _queues[i].Exit;
        return waiting;
    }

    public static ulong Cell(int index) => 1UL << index;

    /// <summary>Taps a free car. It goes to the holder, and what waited for its cell follows.</summary>
    public void Tap(ref BoardState state, ulong cell)
    {
        int colour = state.ColourAt(cell);
        state.Cars &= ~cell;
        state.Colours[colour] &= ~cell;
        state.Left--;
        Hold(ref state, colour);

        // A box opens when a cell beside it is emptied, but not across a curtain's edge.
        ulong opened = Around(cell) & state.Boxes & ~state.Curtained;
        state.Boxes &= ~opened;
        state.Cars |= opened;

        if (_queues.Length > 0)
            Refill(ref state, cell);
        if ((state.Keys & cell) != 0)
            Unlock(ref state, cell);
        if (_elevators.Length > 0)
            Raise(ref state);
    }

    private static void Hold(ref BoardState state, int colour)
    {
        if (state.HeldOf(colour) == 2)
        {
            state.Holder &= ~(15UL << (4 * colour));
            state.Held -= 2;
            return;
        }

        state.Holder += 1UL << (4 * colour);
        state.Held++;
    }

    /// <summary>The first queue that still has cars for the cell sends one; an empty queue gives the cell free.</summary>
    private void Refill(ref BoardState state, ulong cell)
    {
        for (int i = 0; i < _queues.Length; i++)
        {
            var (exit, cars) = _queues[i];
            if (exit != cell || state.Queues[i] == cars.Length)
                continue;
            Place(ref state, cell, cars[state.Queues[i]++], false);
            break;
        }

        state.Locked = LockedBy(state);
    }

    private ulong LockedBy(in BoardState state)
    {
        ulong locked = 0UL;
        for (int i = 0; i < _queues.Length; i++)
            if (state.Queues[i] < _queues[i].Cars.Length)
                locked |= _queues[i].Exit;
        return locked;
    }

    /// <summary>The car's key opens the first closed curtain of its number; a box at the curtain's foot opens with it.</summary>
    private void Unlock(ref BoardState state, ulong cell)
    {
        state.Keys &= ~cell;
        for (int i = 0; i < _curtains.Length; i++)
        {
            var (cells, key) = _curtains[i];
            if (key != _keys[BitOperations.TrailingZeroCount(cell)] || (state.OpenCurtains & (1 << i)) != 0)
                continue;
            state.OpenCurtains |= 1 << i;
            state.Curtained &= ~cells;
            ulong items = cells & (state.Cars | state.Boxes);
            ulong lowest = items & (0 - items) & state.Boxes;
            state.Boxes &= ~lowest;
            state.Cars |= lowest;
            return;
        }
    }

    private void Raise(ref BoardState state)
    {
        for (int i = 0; i < _elevators.Length; i++)
        {
            var (block, layers) = _elevators[i];
            while (state.Layers[i] < layers.Length && (block & (state.Cars | state.Boxes | _solid | state.Curtained)) == 0)
                foreach (var (cell, colour, isBox) in layers[state.Layers[i]++])
                    Place(ref state, cell, colour, isBox);
        }
    }

    private static void Place(ref BoardState state, ulong cell, int colour, bool isBox)
    {
        state.Colours[colour] |= cell;
        if (isBox)
            state.Boxes |= cell;
        else
            state.Cars |= cell;
    }
}
