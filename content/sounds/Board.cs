using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>The board.</summary>
public static partial class Sounds
{
    private static Sound[] Board =>
    [
        // Cars roll in while three bars rise; a double hoot from 0.45 s ends it.
        new("WexmoorLevelEnter", Level.Event, 1, (mix, _) =>
        {
            mix.Add(Motor(Curve.Line((0, 45), (0.3, 85), (0.5, 60)), 0.5).Swell(0.12, 0.25), gain: 0.35, pan: -0.3)
                .Add(Marimba(Hz("C5")), at: 0.1, gain: 0.6, pan: -0.2, room: 0.2)
                .Add(Marimba(Hz("F5")), at: 0.2, gain: 0.7, room: 0.2)
                .Add(Marimba(Hz("A5")), at: 0.3, gain: 0.8, pan: 0.2, room: 0.2);
            Hoot(mix, 0.45, 0.09);
            Hoot(mix, 0.58, 0.15);
        }),

        // The outer cars swing up, meet the middle one at 0.33 s and burst at 0.4 s.
        new("WexmoorHolderMatch", Level.Event, 6, (mix, n) => mix
            .Add(Marimba(Up("A4", n), 0.3), gain: 0.5, pan: -0.4, room: 0.1)
            .Add(Marimba(Up("C5", n), 0.3), at: 0.165, gain: 0.6, pan: 0.4, room: 0.1)
            .Add(Marimba(Up("F5", n), 0.5), at: 0.33, gain: 0.9, room: 0.1)
            .Add(Thump(Hz("C3"), 0.12), at: 0.33, gain: 0.6)
            .Add(Pop(Up("C5", n), Up("C6", n), 0.12), at: 0.4, gain: 0.5)
            .Add(Bell(Up("C6", n), 0.2), at: 0.42, gain: 0.3, room: 0.15), Room: 0.25),

        new("WexmoorBoxBreak", Level.Small, 1, (mix, _) =>
        {
            for (int i = 0; i < 5; i++)
                mix.Add(Tone.Noise(0.05, 20 + i).Band(700 + 260 * (i * 2 % 5), 1.5).Decay(0.05).Full(),
                    at: i * 0.024, gain: 0.7 - 0.08 * i, pan: i % 2 - 0.5);
            mix.Add(Knock(Hz("F4"), 0.09), gain: 0.8).Add(Thump(Hz("C3"), 0.12), gain: 0.5)
                .Add(Pop(Hz("C5"), Hz("C6"), 0.1), at: 0.13, gain: 0.8)
                .Add(Bell(Hz("F6"), 0.2), at: 0.19, gain: 0.3, room: 0.2);
        }),

        // The platform arrives at 0.74 s.
        new("WexmoorElevatorRise", Level.Small, 1, (mix, _) =>
        {
            mix.Add(Motor(Curve.Glide(Hz("F1"), Hz("F2"), 0.7), 0.75).Swell(0.08, 0.12), gain: 0.4)
                .Add(Tone.Triangle(Curve.Glide(Hz("F4"), Hz("F5"), 0.7), 0.75).Low(1500).Swell(0.1, 0.1), gain: 0.3);
            for (int i = 0; i < 7; i++) mix.Add(Knock(Up("F4", i), 0.05), at: 0.05 + i * 0.095, gain: 0.5, pan: i % 2 - 0.5);
            mix.Add(Clack(Hz("F4"), 0.08), at: 0.74).Add(Thump(Hz("C3"), 0.12), at: 0.74, gain: 0.6).Add(Clack(Hz("F4"), 0.05), at: 0.84, gain: 0.4)
                .Add(Bell(Hz("C6"), 0.4), at: 0.76, gain: 0.4, room: 0.3);
        }),

        new("WexmoorTunnelSpawn", Level.Small, 1, (mix, _) => mix
            .Add(Whoosh(400, 800, 1300, 0.22), gain: 0.5)
            .Add(Pop(Hz("C4"), Hz("C5"), 0.2), at: 0.1, room: 0.4)
            .Add(Clack(Hz("C5"), 0.05), at: 0.2, gain: 0.6), Room: 0.3),

        // The door shuts at 0.19 s.
        new("WexmoorTunnelDoorClose", Level.Small, 1, (mix, _) => mix
            .Add(Tone.Noise(0.2, 4).Band(700, 1.2).Shape(Curve.Wobble(38, 0.6)).Swell(0.12, 0.03).Full(), gain: 0.4)
            .Add(Knock(Hz("C5"), 0.1), at: 0.19, gain: 0.9).Add(Knock(Hz("F4"), 0.14), at: 0.19)
            .Add(Thump(Hz("C3"), 0.14), at: 0.19, gain: 0.5, room: 0.15)
            .Add(Knock(Hz("C5"), 0.07), at: 0.28, gain: 0.4), Room: 0.3),

        // The key rises, flies from 0.25 s and turns in the lock at 0.95 s.
        new("CurtainOpenSound", Level.Small, 1, (mix, _) => mix
            .Add(Bell(Hz("C6"), 0.4), gain: 0.6, pan: -0.2, room: 0.2).Add(Bell(Hz("F6"), 0.4), at: 0.07, gain: 0.6, pan: 0.2, room: 0.2)
            .Add(Whoosh(500, 1500, 800, 0.6), at: 0.25, gain: 0.4)
            .Add(Clack(Hz("A5"), 0.05), at: 0.85, gain: 0.5).Add(Clack(Hz("F5"), 0.07), at: 0.95, gain: 0.7)
            .Add(Thump(Hz("C3"), 0.1), at: 0.95, gain: 0.4)
            .Add(Bell(Hz("A5"), 0.5), at: 0.97, gain: 0.5, room: 0.3)),
    ];

    /// <summary>One hoot of the toy horn, in thirds.</summary>
    private static void Hoot(Mix mix, double at, double length) =>
        mix.Add(Horn(Hz("F4"), length), at, 0.4, -0.1, 0.2).Add(Horn(Hz("A4"), length), at, 0.35, 0.1, 0.2);
}
