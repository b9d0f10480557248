using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>The car on the home screen.</summary>
public static partial class Sounds
{
    private static Sound[] HomeCar =>
    [
        new("WexmoorHomeCarStart", Level.Small, 1, (mix, _) =>
        {
            mix.Add(Motor(Curve.Line((0, 20), (0.25, 26), (0.4, 70), (0.6, 110), (0.9, 90)), 0.9).Swell(0.02, 0.3), gain: 0.7, room: 0.1);
            Hoot(mix, 0.48, 0.08);
            Hoot(mix, 0.6, 0.12);
        }),

        new("WexmoorHomeCarStop", Level.Small, 1, (mix, _) => mix
            .Add(Motor(Curve.Line((0, 100), (0.35, 55), (0.6, 18)), 0.6).Swell(0.05, 0.15), gain: 0.7, room: 0.1)
            .Add(Pop(Hz("C5"), Hz("A4"), 0.12), at: 0.5, gain: 0.5).Add(Clack(Hz("F4"), 0.06), at: 0.58, gain: 0.8)),
    ];
}
