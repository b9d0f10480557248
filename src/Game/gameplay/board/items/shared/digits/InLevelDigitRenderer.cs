/*
 * Shows a count on a plate and makes both spring when the count is set. New builds the objects:
 * plate and renderer share one object and the text hangs below it, so scaling that object moves
 * plate and digits together. SetCount then writes the number and starts the spring, whose shape
 * comes from the config.
 */
using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>How a number on the board springs when it changes.</summary>
public sealed class InLevelDigitRendererConfig
{
    public static readonly InLevelDigitRendererConfig Default = new();

    public Vector3 CountStartScale { get; init; } = Vector3.One;

    /// <summary>
    /// Z gets no punch, so the plate springs only within its own plane.
    /// </summary>
    public Vector3 SpritePunchScale { get; init; } = new(0.35f, 0.35f, 0);

    /// <summary>Seconds.</summary>
    public float SpritePunchScaleDuration { get; init; } = 0.3f;

    public int Vibrato { get; init; } = 6;

    public float Elasticity { get; init; } = 0.6f;
}

/// <summary>A small enamel plate on the board that says how many cars are still inside.</summary>
public sealed class InLevelDigitRenderer : Component
{
    private const float PlateSize = 0.56f;

    /// <summary>
    /// Order 2 puts the digits over the plate, which has order 1 in the same layer.
    /// </summary>
    private readonly TextRenderer _countText = new()
    {
        Size = 0.32f,
        Box = new Vector2(0.4f, 0),
        Style = new TextStyle { Color = Color.Hex(0xFFF9E6), Outline = Color.Hex(0x2E77D0), OutlineWidth = 0.06f },
        Layer = Layers.Board,
        Order = 2,
    };

    private Tween? _countChangeTween;

    public InLevelDigitRendererConfig Config { get; init; } = InLevelDigitRendererConfig.Default;

    public static InLevelDigitRenderer New(InLevelDigitRendererConfig config)
    {
        var digits = new InLevelDigitRenderer { Config = config };
        var plate = new SpriteRenderer { Sprite = Art.Get("board/digit-plate"), Size = new Vector2(PlateSize), Layer = Layers.Board, Order = 1 };
        new GameObject("Count").With(plate).With(digits).Add(new GameObject("Digits").At(0, 0.01f).With(digits._countText));
        return digits;
    }

    /// <summary>A change within the last one's spring begins anew.</summary>
    public void SetCount(int count)
    {
        // The old spring has to stop first, or it would go on writing the scale that is set below.
        _countChangeTween?.Kill();
        _countText.Text = count.ToString(CultureInfo.InvariantCulture);
        // A spring cut short can leave the scale midway; the new one must start from the
        // configured size.
        Transform.LocalScale = Config.CountStartScale;
        _countChangeTween = Object.PunchScale(Config.SpritePunchScale, Config.SpritePunchScaleDuration, Config.Vibrato, Config.Elasticity);
    }
}
