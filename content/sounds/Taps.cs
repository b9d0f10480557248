using static ToySound.Notes;
using static ToySound.Toys;

namespace ToySound;

/// <summary>Taps.</summary>
public static partial class Sounds
{
    private static Sound[] Taps =>
    [
        new("WexmoorActiveCarClick", Level.Tap, 5, (mix, n) => mix
            .Add(Pop(Up("C5", n), Up("F5", n), 0.1))
            .Add(Clack(Up("F5", n), 0.05), gain: 0.5)
            .Add(Thump(Hz("C3"), 0.08), gain: 0.5).Add(Tick(), gain: 0.4)),

        new("WexmoorPassiveCarClick", Level.Tap, 1, (mix, _) => mix
            .Add(Knock(Hz("C5"), 0.05))
            .Add(Knock(Hz("A4"), 0.06), at: 0.05, gain: 0.9)
            .Add(Thump(Hz("F3"), 0.06), gain: 0.3)),

        new("WexmoorButtonRegular", Level.Tap, 1, (mix, _) => mix
            .Add(Clack(Hz("F5"), 0.045), gain: 0.7)
            .Add(Pop(Hz("A4"), Hz("C5"), 0.07)).Add(Tick(), gain: 0.3)),

        new("WexmoorButtonToony", Level.Tap, 1, (mix, _) => mix
            .Add(Pop(Hz("F4"), Hz("F5"), 0.08))
            .Add(Pop(Hz("C5"), Hz("C6"), 0.05), at: 0.055, gain: 0.5).Add(Tick(), gain: 0.3)),
    ];
}
