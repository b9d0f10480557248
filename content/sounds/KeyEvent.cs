using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>The key event.</summary>
public static partial class Sounds
{
    private static Sound[] KeyEvent =>
    [
        new("KeyBlazeKeyComeOut", Level.Small, 1, (mix, _) =>
        {
            mix.Add(Pop(Hz("C4"), Hz("C5"), 0.2)).Add(Whoosh(400, 1500, 900, 0.4), gain: 0.4);
            string[] chord = ["F5", "A5", "C6", "F6"];
            for (int i = 0; i < 4; i++) mix.Add(Bell(Hz(chord[i]), 0.6), at: 0.16 + i * 0.05, gain: 0.5, pan: i * 0.3 - 0.45, room: 0.3);
        }),

        new("KeyBlazeKeyCollision", Level.Small, 3, (mix, n) => mix
            .Add(Clack(Up("F4", n), 0.1)).Add(Thump(Hz("C3"), 0.14), gain: 0.6)
            .Add(Bell(Up("C5", n), 0.3), gain: 0.6, room: 0.15).Add(Bell(Up("F5", n), 0.3), at: 0.02, gain: 0.5, room: 0.15)),

        new("KeyBlazeMultipliersAppear", Level.Small, 1, (mix, _) => Ratchet(mix, rising: true)),

        new("KeyBlazeMultiplierBarOut", Level.Small, 1, (mix, _) => Ratchet(mix, rising: false)),

        new("KeyBlazeTagIncrease", Level.Small, 1, (mix, _) => mix
            .Add(Pop(Hz("C5"), Hz("C6"), 0.1)).Add(Bell(Hz("C6"), 0.3), at: 0.05, gain: 0.6, room: 0.2)
            .Add(Bell(Hz("F6"), 0.5), at: 0.13, gain: 0.6, room: 0.2)),
    ];

    /// <summary>A bar that slides in over five wooden teeth and locks, or slides out again.</summary>
    private static void Ratchet(Mix mix, bool rising)
    {
        mix.Add(rising ? Whoosh(400, 900, 1500, 0.4) : Whoosh(1500, 900, 400, 0.35), gain: 0.4);
        for (int i = 0; i < 5; i++)
            mix.Add(Knock(Up("F4", rising ? i + 1 : 4 - i), 0.07), at: 0.06 + i * 0.065, gain: 0.7, pan: (i - 2) * (rising ? -0.25 : 0.25), room: 0.1);
        if (rising) mix.Add(Clack(Hz("F5"), 0.07), at: 0.42, gain: 0.8);
    }
}
