using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A key and its curtain have one colour.</summary>
public static class KeyPaints
{
    // Neighbours in this list are easy to tell apart: most boards have one curtain, few have three.
    private static readonly BasicCarType[] Colors =
    [
        BasicCarType.Orange, BasicCarType.Turquoise, BasicCarType.Pink, BasicCarType.Purple, BasicCarType.Green,
        BasicCarType.Yellow, BasicCarType.Blue, BasicCarType.Red, BasicCarType.DarkBlue, BasicCarType.Plum,
    ];

    /// <summary>Keys are numbered from 1.</summary>
    public static int Count => Colors.Length;

    public static CarPaint Of(int keyId) => CarPaints.Of(Colors[keyId - 1]);
}
