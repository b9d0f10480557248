using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>The knob slides from one end to the other, and the green ground grows behind it. What says "on" comes and goes below the knob.</summary>
public sealed class RadioToggleAnimation : Component
{
    public const float Duration = 0.25f;

    public required GameObject SwitchButton { get; init; }

    /// <summary>Grows from the end where the knob stands while it is off.</summary>
    public required SpriteRenderer GreenBackground { get; init; }

    /// <summary>While it is on.</summary>
    public required Vector2 GreenBackgroundSize { get; init; }

    /// <summary>While it is off.</summary>
    public required Vector2 SmallGreenBackgroundSize { get; init; }

    /// <summary>Seen while the knob stands beyond <see cref="NameDisablePosition"/>.</summary>
    public required GameObject OnText { get; init; }

    public float NameDisablePosition { get; init; }

    /// <summary>Where the knob stands, from the middle of the track.</summary>
    public float OnPosition { get; init; }

    public float OffPosition { get; init; }

    public void PlayOnAnimation() => Play(OnPosition, GreenBackgroundSize);

    public void PlayOffAnimation() => Play(OffPosition, SmallGreenBackgroundSize);

    public void PlayOnIdleAnimation() => Stand(OnPosition, GreenBackgroundSize);

    public void PlayOffIdleAnimation() => Stand(OffPosition, SmallGreenBackgroundSize);

    private void Play(float place, Vector2 green)
    {
        Stop();
        Tween.Number(SwitchButton.Transform.LocalPosition.X, place, Duration, SlideTo, SwitchButton).With(Ease.InOutQuad);
        GreenBackground.SizeTo(green, Duration).With(Ease.InOutQuad);
    }

    private void Stand(float place, Vector2 green)
    {
        Stop();
        SlideTo(place);
        GreenBackground.Size = green;
    }

    private void SlideTo(float x)
    {
        SwitchButton.Transform.LocalPosition = new Vector3(x, 0, 0);
        OnText.SetActive(x > NameDisablePosition);
    }

    private void Stop()
    {
        Tweens.KillAll(SwitchButton);
        Tweens.KillAll(GreenBackground);
    }
}
