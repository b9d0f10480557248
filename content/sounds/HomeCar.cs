using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>A car that sets out from home, and one that is back.</summary>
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

        // In its place in the holder: the wheels touch the stop, and the body nods after them.
        new("WexmoorHomeCarStop", Level.Aside, 1, (mix, _) => mix
            .Add(Clack(Hz("F4"), 0.05), gain: 0.8).Add(Thump(Hz("F3"), 0.08), gain: 0.5)
            .Add(Pop(Hz("C5"), Hz("A4"), 0.07), at: 0.05, gain: 0.35), Room: 0),
    ];
}
