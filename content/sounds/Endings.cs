using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>Winning and losing. The logo (after 0.5 or 1.05 s) and the fireworks (after 0.9 s) join the win fanfare on its beats.</summary>
public static partial class Sounds
{
    private static Sound[] Endings =>
    [
        new("WinScreen", Level.Fanfare, 1, (mix, _) =>
        {
            (string Note, double At, double Long)[] tune =
                [("C5", 0, 0.16), ("F5", 0.175, 0.16), ("A5", 0.35, 0.16), ("D6", 0.525, 0.3), ("E6", 0.875, 0.16), ("F6", 1.05, 0.9)];
            foreach (var (note, at, length) in tune)
                mix.Add(Marimba(Hz(note), 1.2), at, 0.8, 0.15, 0.25).Add(Horn(Hz(note) / 2, length), at, 0.4, -0.15, 0.2);
            (string Chord, string Bass, double At, double Long)[] steps =
                [("F4 A4", "F2", 0, 0.45), ("D4 F4 Bb4", "Bb2", 0.525, 0.3), ("E4 G4 C5", "C3", 0.875, 0.15), ("F3 C4 F4 A4", "F2", 1.05, 0.9)];
            foreach (var (chord, bass, at, length) in steps)
            {
                foreach (string note in chord.Split(' ')) mix.Add(Nylon(Hz(note), length * 1.8), at, 0.4, 0, 0.2);
                mix.Add(Bass(Hz(bass), length), at, 0.25).Add(Kick(), at, 0.4);
            }
            mix.Add(Bell(Hz("F6"), 0.9), at: 1.05, gain: 0.25, room: 0.4);
        }, Room: 0.8),

        new("LogoPopUp", Level.Event, 1, (mix, _) => mix
            .Add(Tone.Triangle(Curve.Glide(Hz("F4"), Hz("C5"), 0.06) * new Curve(t => 1 + 0.2 * Math.Exp(-7 * t) * Math.Sin(82 * t)), 0.5)
                .Decay(0.5).Low(2000).Full())
            .Add(Thump(Hz("C3"), 0.16), gain: 0.5)
            .Add(Bell(Hz("F5"), 0.5), at: 0.02, gain: 0.5, pan: -0.3, room: 0.3).Add(Bell(Hz("A5"), 0.5), at: 0.05, gain: 0.45, pan: 0.3, room: 0.3)),

        new("Fireworks", Level.Event, 1, (mix, _) =>
        {
            (double At, string Note, double Pan)[] bursts = [(0.15, "F5", -0.4), (0.6, "C6", 0.5), (0.95, "A5", 0)];
            foreach (var (at, note, pan) in bursts)
            {
                mix.Add(Tone.Sine(Curve.Glide(500, 1100, 0.15), 0.15).Swell(0.1, 0.02), at - 0.15, 0.12, pan)
                    .Add(Thump(Hz("F3"), 0.2), at, 0.5, pan, 0.4)
                    .Add(Tone.Noise(0.35, (int)(at * 100)).Band(Curve.Glide(1500, 500, 0.3), 0.8).Decay(0.35).Full(), at, 0.6, pan, 0.3);
                for (int i = 0; i < 9; i++)
                    mix.Add(Bell(Up(note, (i * 3 + 2) % 5), 0.25), at + 0.06 + i * 0.04 + i % 3 * 0.013, 0.4 - 0.03 * i, pan + (i % 3 - 1) * 0.4, 0.3);
            }
        }, Room: 0.8),

        new("LevelLose", Level.Event, 1, (mix, _) =>
        {
            (string Note, double At, double Long)[] tune = [("C5", 0, 0.2), ("A4", 0.24, 0.2), ("G4", 0.48, 0.2), ("F4", 0.72, 0.65)];
            foreach (var (note, at, length) in tune)
                mix.Add(Horn(Hz(note), length).Low(Curve.Line((0, 500), (0.06, 1500), (length, 400)), 1.2), at, 0.6, 0, 0.2)
                    .Add(Marimba(Hz(note)), at, 0.5, 0, 0.2);
            mix.Add(Bass(Hz("D3"), 0.6), at: 0.72, gain: 0.25).Add(Kalimba(Hz("D4"), 0.8), at: 0.72, gain: 0.5, room: 0.2);
        }, Room: 0.7),
    ];
}
