using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>The way to a goal, filled from the left.</summary>
public sealed class ProgressBar : UIElement
{
    private const float End = 0.18f;
    private const float SmallestFill = 0.5f;

    private float _value;

    public override Vector2 Size => Track.Size * Transform.LocalScale.Y;

    public required Image Track { get; init; }

    public required SpriteRenderer Fill { get; init; }

    public required Label Label { get; init; }

    /// <summary>Between its steps. To be given before the value.</summary>
    public IReadOnlyList<Image> Notches { get; init; } = [];

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            _value = Math.Clamp(value, 0, 1);
            float room = Track.Size.X - 2 * End;
            Fill.IsVisible = _value > 0;
            Fill.Size = new Vector2(Math.Max(SmallestFill, room * _value), Fill.Size!.Value.Y);
            const float Touched = 0.01f; // at its end the fill only touches the notch
            for (int i = 0; i < Notches.Count; i++)
                Notches[i].Sprite = Art.Get(_value * (Notches.Count + 1) > i + 1 + Touched ? "ui/notch-reached" : "ui/notch");
        }
    }

    /// <summary>Where something stands that belongs to this part of the way, counted from the bar's middle.</summary>
    public float PlaceOf(float value) => (value - 0.5f) * (Track.Size.X - 2 * End);

    public Tween FillTo(float value, float seconds) => Tween.Number(_value, value, seconds, now => Value = now, Object);
}
