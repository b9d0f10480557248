using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>What is seen of a button: its coloured face and what stands on it.</summary>
public sealed class ButtonFace : Component
{
    private ButtonLook _look = null!;
    private bool _isOff;

    public required ButtonLook Look
    {
        get => _look;
        init => _look = value;
    }

    public required SpriteRenderer Plate { get; init; }

    /// <summary>None on a button that shows only a picture.</summary>
    public Label? Label { get; init; }

    /// <summary>The sign before the label.</summary>
    public Image? Mark { get; init; }

    public string Text
    {
        get => Label?.Text ?? "";
        set
        {
            Label?.Text = value;
        }
    }

    /// <summary>The plate's lower edge stays on the panel while its face gives way.</summary>
    internal void Sink(float depth)
    {
        float scale = Plate.Transform.LocalScale.Y;
        Plate.Size = (Look.Size - new Vector2(0, depth)) / scale;
        Plate.Transform.LocalPosition = new Vector3(0, depth / 2, 0);
    }

    /// <summary>Grey, and touches go through it.</summary>
    public bool IsOff
    {
        get => _isOff;
        set
        {
            _isOff = value;
            Object.GetAbove<Button>()!.SetRaycastable(!value);
            Paint();
        }
    }

    /// <summary>Exchanges the colours of a finished button, as harder levels do.</summary>
    public void Wear(ButtonLook look)
    {
        _look = look;
        Paint();
    }

    private void Paint()
    {
        Plate.Sprite = Art.Get(_isOff ? ButtonLook.OffSprite : Look.Sprite);
        foreach (var text in Object.GetAllBelow<TextRenderer>(includeInactive: true))
            text.Style = text.Style with { Outline = Color.Hex(_isOff ? ButtonLook.OffOutline : Look.Outline) };
    }
}
