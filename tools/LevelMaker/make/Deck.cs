using LevelMaker.Play;

namespace LevelMaker.Make;

/// <summary>Deals plans and patterns so that neighbouring boards don't look alike: each may only choose from its own share of the cards.</summary>
/// <param name="Turn">Boards in a row have turns in a row.</param>
/// <param name="Impatience">How often the board has failed to find a design among fewer cards.</param>
internal readonly record struct Deck(int Turn, int Impatience)
{
    /// <summary>Scatters a share over all cards. It has no divisor in common with any deck's size, so that every card has its turn.</summary>
    private const int Stride = 19;

    public T Choose<T>(T[] cards, int share, ref Dice dice) => cards[(Turn * share + dice.Below(share * (1 + Impatience))) * Stride % cards.Length];
}
