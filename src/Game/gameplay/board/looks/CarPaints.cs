using Engine.Content;
using Engine.Rendering;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The colour of a car: its four tones, a soft one, and the mark by which players tell it without seeing colours. The soft tones are
/// chosen by measure: whoever sees colours differently also tells each car from all others, blocked or free.
/// </summary>
/// <param name="Blocked">Worn while the car has no way out, if no face tells that.</param>
public sealed record CarPaint(Color Light, Color Base, Color Shade, Color Deep, Color Blocked, string Name)
{
    private Sprite? _mark;

    public Sprite Mark => _mark ??= Art.Get($"car/roof-marks/{Name}");
}

public static class CarPaints
{
    private static readonly CarPaint[] All =
    [
        Paint(0xFF8E84, 0xE62C4C, 0xB81444, 0x6C0E3A, 0xB02E3F, "red"),
        Paint(0x9AD6FF, 0x3798EE, 0x2168CA, 0x163C86, 0x387CBA, "blue"),
        Paint(0xFFF7AE, 0xFFE036, 0xF5B914, 0xA06A0A, 0xFFF793, "yellow"),
        Paint(0xC6F99A, 0x5ACF57, 0x1E9E55, 0x0B5547, 0x59A953, "green"),
        Paint(0xC99BFF, 0x8C42EC, 0x6326B8, 0x3B156E, 0x693BAF, "purple"),
        Paint(0xFFC27A, 0xF57F12, 0xCF5010, 0x7E2810, 0xC26400, "orange"),
        Paint(0xFFE2EA, 0xFB9FC3, 0xDE6C9F, 0x8E3668, 0xCD89A4, "pink"),
        Paint(0x6C8BE2, 0x233F9F, 0x182A76, 0x0F1748, 0x002264, "darkblue"),
        Paint(0xCCFFF8, 0x2BE0E2, 0x0CA2B6, 0x0A5A72, 0x93FFFF, "turquoise"),
        Paint(0xCE7098, 0x822251, 0x5A1142, 0x34082B, 0x591236, "plum"),
    ];

    /// <summary>A colour that is not chosen yet looks red until it is.</summary>
    public static CarPaint Of(BasicCarType type) => All[Math.Max(0, (int)type)];

    private static CarPaint Paint(int light, int color, int shade, int deep, int blocked, string name) =>
        new(Color.Hex(light), Color.Hex(color), Color.Hex(shade), Color.Hex(deep), Color.Hex(blocked), name);
}
