using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>Boosters.</summary>
public static partial class Sounds
{
    private static Sound[] Boosters =>
    [
        // One string runs backwards, until the car turns round.
        new("WexmoorUndo", Level.Small, 1, (mix, _) => mix
            .Add(Whoosh(1300, 800, 400, 0.24), gain: 0.3)
            .Add(Nylon(Hz("A5"), 0.24).Reverse().Swell(0.04, 0.02), gain: 0.7, room: 0.1)
            .Add(Marimba(Hz("C5"), 0.35), at: 0.24, gain: 0.7, room: 0.2).Add(Clack(Hz("F4"), 0.05), at: 0.24, gain: 0.4)),

        // Three strings run backwards into the moment, 0.5 s, at which the cars are back.
        new("WexmoorSuperUndo", Level.Small, 1, (mix, _) =>
        {
            mix.Add(Whoosh(1600, 900, 350, 0.5), gain: 0.35);
            for (int i = 0; i < 3; i++)
                mix.Add(Nylon(Up("A5", -2 * i), 0.3).Reverse().Swell(0.05, 0.025), at: i * 0.1, gain: 0.7, pan: 0.4 - 0.4 * i, room: 0.15);
            mix.Add(Marimba(Hz("F4"), 0.5), at: 0.5, gain: 0.8, room: 0.2).Add(Clack(Hz("F4"), 0.06), at: 0.5, gain: 0.5);
        }),

        // The cars meet at 0.74 s.
        new("WexmoorMagnet", Level.Event, 1, (mix, _) => mix
            .Add(Tone.Saw(Curve.Glide(Hz("F2"), Hz("F3"), 0.7), 0.75).Low(Curve.Line((0, 500), (0.7, 1800)), 2).High(150)
                .Shape(new(t => 0.6 + 0.4 * Math.Sin(Math.Tau * (9 * t + 7 * t * t)))).Swell(0.1, 0.06).Full(), gain: 0.5)
            .Add(Tone.Sine(Curve.Glide(Hz("F4"), Hz("C6"), 0.7), 0.75).Swell(0.4, 0.05), gain: 0.25, room: 0.2)
            .Add(Clack(Hz("C5"), 0.08), at: 0.74, gain: 0.7).Add(Thump(Hz("C3"), 0.14), at: 0.74, gain: 0.6)
            .Add(Bell(Hz("F5"), 0.5), at: 0.75, gain: 0.6, room: 0.3)),

        // The cars whirl, and land from 1.02 s.
        new("WexmoorShuffle", Level.Event, 1, (mix, _) =>
        {
            for (int i = 0; i < 3; i++)
                mix.Add(Whoosh(350, 1300, 500, 0.5, i), at: i * 0.27, gain: 0.5, pan: i % 2 * 1.2 - 0.6);
            int[] steps = [0, 3, 1, 4, 2, 5, 3, 6, 4, 7, 5, 8];
            for (int i = 0; i < steps.Length; i++)
                mix.Add(Marimba(Up("F4", steps[i]), 0.35), at: 0.06 + i * 0.075, gain: 0.5, pan: Math.Sin(i) * 0.7, room: 0.15);
            for (int i = 0; i < 4; i++)
                mix.Add(Clack(Up("C5", -i), 0.05), at: 1.02 + i * 0.045, gain: 0.5, pan: i % 2 - 0.5, room: 0.2);
            mix.Add(Thump(Hz("C3"), 0.12), at: 1.04, gain: 0.5);
        }),
    ];
}
