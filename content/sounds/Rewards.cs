using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>Coins, lives and other rewards.</summary>
public static partial class Sounds
{
    private static Sound[] Rewards =>
    [
        new("CoinsAppear", Level.Small, 1, (mix, _) =>
        {
            mix.Add(Pop(Hz("F4"), Hz("F5"), 0.12), gain: 0.9);
            for (int i = 0; i < 8; i++)
                mix.Add(Coin(i), at: 0.05 + i * 0.05 + i % 2 * 0.012, gain: 0.5 + 0.04 * i, pan: i % 2 * 0.6 - 0.3, room: 0.2);
        }),

        new("CoinCounts", Level.Tap, 8, (mix, n) => mix.Add(Coin(n), room: 0.06), Room: 0.25),

        new("HeartPopUp", Level.Small, 1, (mix, _) => mix
            .Add(Thump(Hz("C3"), 0.16)).Add(Thump(Hz("A2"), 0.2), at: 0.17, gain: 0.9)
            .Add(Kalimba(Hz("A4"), 0.5), at: 0.17, gain: 0.8, pan: -0.2, room: 0.2)
            .Add(Kalimba(Hz("C5"), 0.5), at: 0.25, gain: 0.8, pan: 0.2, room: 0.2)
            .Add(Bell(Hz("F5"), 0.6), at: 0.33, gain: 0.8, room: 0.3)),

        new("ProgressBarFill", Level.Small, 1, (mix, _) =>
        {
            for (int i = 0; i < 10; i++)
                mix.Add(Marimba(Up("F4", i), 0.25), at: i * 0.065, gain: 0.5 + 0.05 * i, room: 0.12);
            mix.Add(Whoosh(400, 1100, 1600, 0.75), gain: 0.25);
        }),
    ];

    /// <summary>A coin: a short grace note and the ring a little above it. Coins that follow each other climb.</summary>
    private static Tone Coin(int step) =>
        Bell(Up("C5", step), 0.08).Gain(0.6).With(Bell(Up("F5", step), 0.2), at: 0.035).With(Clack(Up("F6", step), 0.03), 0.15);
}
