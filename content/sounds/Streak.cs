using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>The streak road: a toy car climbs one step or rolls back some.</summary>
public static partial class Sounds
{
    private static Sound[] Streak =>
    [
        new("StreakUp", Level.Small, 1, (mix, _) => mix
            .Add(Motor(Curve.Glide(50, 120, 0.3), 0.34).Swell(0.05, 0.1), gain: 0.4)
            .Add(Marimba(Hz("C5"), 0.5), at: 0.16, gain: 0.7, room: 0.2).Add(Marimba(Hz("F5"), 0.7), at: 0.28, gain: 0.9, room: 0.2)
            .Add(Pop(Hz("F4"), Hz("C5"), 0.1), at: 0.28, gain: 0.5)),

        Fall("StreakLose2", 2), Fall("StreakLose3", 3), Fall("StreakLose4", 4), Fall("StreakLose5", 5),

        new("StreakKnock", Level.Small, 1, (mix, _) => mix
            .Add(Knock(Hz("C5"), 0.1)).Add(Knock(Hz("F4"), 0.12), gain: 0.8).Add(Thump(Hz("C3"), 0.14), gain: 0.5)
            .Add(Pop(Hz("C5"), Hz("A4"), 0.15), at: 0.06, gain: 0.6, room: 0.1)),

        new("MainScreenLevelChange", Level.Small, 1, (mix, _) =>
        {
            mix.Add(Whoosh(600, 2200, 1200, 0.6), gain: 0.3);
            for (int i = 0; i < 7; i++)
                mix.Add(Bell(Up("F5", i), 0.5), at: i * 0.045, gain: 0.5 - 0.03 * i, pan: i / 3.0 - 1, room: 0.3);
        }),
    ];

    /// <summary>The car rolls back over as many steps as the streak counted, and bumps against the last one.</summary>
    private static Sound Fall(string name, int steps) => new(name, Level.Small, 1, (mix, _) =>
    {
        double end = 0.04 + steps * 0.12;
        mix.Add(Motor(Curve.Glide(110, 40, end), end).Swell(0.03, 0.08), gain: 0.3);
        for (int i = 0; i < steps; i++)
            mix.Add(Marimba(Up("F4", steps - i), 0.4), at: 0.04 + i * 0.12, gain: 0.8, pan: 0.3 - 0.15 * i, room: 0.15)
                .Add(Knock(Up("F5", steps - i), 0.06), at: 0.04 + i * 0.12, gain: 0.5);
        mix.Add(Marimba(Hz("F4"), 0.6), end, 0.8, 0, 0.2).Add(Knock(Hz("F5"), 0.08), end, 0.6).Add(Thump(Hz("C3"), 0.14), end, 0.5);
    });
}
