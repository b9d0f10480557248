using System.Numerics;
using Engine.Rendering;
using Modules.Contexts.Application.Levels;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>The hour at which a level is played. It colours the ground; cars and blockers keep their own colours.</summary>
/// <param name="Paint">Turns a ground painted in the afternoon into that of this hour.</param>
/// <param name="Haze">What far gardens fade into.</param>
public sealed record GroundLight(Material Paint, Sunlight Sun, Color Haze)
{
    public static readonly GroundLight Afternoon = new(Material.Plain, Sunlight.Afternoon, Color.Hex(0xDCE9A6)) { RoadHaze = Color.Hex(0xC4B4E6) };

    /// <summary>The last warm light on leaves and stone, and everything in the shade already blue.</summary>
    public static readonly GroundLight Sunset = new(
        Recolour(grass: (0x233C66, 0x3B8B86, 0xFFCF8E), stone: (0x49325F, 0xA0708E, 0xF8E0CF)),
        new Sunlight(new Vector3(1.10f, 0.98f, 0.88f), new Vector3(0.16f, 0.06f, 0.02f)),
        Color.Hex(0x8C74AC));

    public static readonly GroundLight Night = new(
        Recolour(grass: (0x142349, 0x2C5C80, 0x9CC6E8), stone: (0x2E3168, 0x646CB0, 0xB2BEEA)),
        new Sunlight(new Vector3(0.98f, 1.02f, 1.10f), new Vector3(0.04f, 0.07f, 0.12f)),
        Color.Hex(0x5F78B8));

    /// <summary>What the road fades into. Under the pale green of an afternoon its violet would turn grey.</summary>
    public Color RoadHaze { get; private init; } = Haze;

    public static GroundLight Of(LevelDifficultyType difficulty) => difficulty switch
    {
        LevelDifficultyType.Hard => Sunset,
        LevelDifficultyType.SuperHard => Night,
        _ => Afternoon,
    };

    private static Material Recolour((int Dark, int Middle, int Light) grass, (int Dark, int Middle, int Light) stone) => GroundShader.Use(
        GroundShader.Evening,
        ("GrassDark", Of(grass.Dark)), ("GrassMiddle", Of(grass.Middle)), ("GrassLight", Of(grass.Light)),
        ("StoneDark", Of(stone.Dark)), ("StoneMiddle", Of(stone.Middle)), ("StoneLight", Of(stone.Light)));

    private static Vector4 Of(int hex) => Color.Hex(hex) is var color ? new Vector4(color.R, color.G, color.B, 1) : default;
}
