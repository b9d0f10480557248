using System.Globalization;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied. Brighter than 1 is allowed until it is packed.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From a number such as 0xE62C4C.</summary>
    public static Color Hex(int rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>From "#E62C4C" or, with alpha at the end, "#E62C4C80"; the sign may be missing.</summary>
    public static Color Parse(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            throw new FormatException($"\"{text}\" is no colour; write it like #E62C4C.");
        return digits.Length == 6 ? Hex((int)value) : Hex((int)(value >> 8), (value & 255) / 255f);
    }

    public static Color Lerp(Color from, Color to, float t) => new(
        from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes, red lowest, as the graphics card reads them.</summary>
    public uint Pack() => Pack(R, G, B, A);

    /// <summary>The same with red, green and blue already multiplied by alpha: what is drawn with such colours blends right.</summary>
    public uint PackPremultiplied(float glow = 0)
    {
        float alpha = Math.Clamp(A, 0, 1);
        return Pack(R * alpha, G * alpha, B * alpha, alpha * (1 - glow));
    }

    public Vector4 ToVector() => new(R, G, B, A);

    private static uint Pack(float r, float g, float b, float a) => Byte(r) | Byte(g) << 8 | Byte(b) << 16 | Byte(a) << 24;

    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
