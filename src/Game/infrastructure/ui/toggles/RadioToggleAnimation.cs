using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>The knob slides from one end to the other, and the green track appears behind it or goes.</summary>
public sealed class RadioToggleAnimation : Component
{
    public const float Duration = 0.25f;

    public required GameObject SwitchButton { get; init; }

    public required SpriteRenderer GreenBackground { get; init; }

    /// <summary>Where the knob stands, from the middle of the track.</summary>
    public float OnPosition { get; init; }

    public float OffPosition { get; init; }

    public void PlayOnAnimation() => Play(OnPosition, 1);

    public void PlayOffAnimation() => Play(OffPosition, 0);

    public void PlayOnIdleAnimation() => Stand(OnPosition, 1);

    public void PlayOffIdleAnimation() => Stand(OffPosition, 0);

    private void Play(float place, float green)
    {
        Stop();
        SwitchButton.MoveLocalXTo(place, Duration).With(Ease.InOutQuad);
        GreenBackground.FadeTo(green, Duration).With(Ease.InOutQuad);
    }

    private void Stand(float place, float green)
    {
        Stop();
        SwitchButton.Transform.LocalPosition = new Vector3(place, 0, 0);
        GreenBackground.Alpha = green;
    }

    private void Stop()
    {
        Tweens.KillAll(SwitchButton);
        Tweens.KillAll(GreenBackground);
    }
}
