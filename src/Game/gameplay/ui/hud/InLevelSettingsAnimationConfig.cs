using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>How the settings unfold below their cog. Times in seconds, places in units.</summary>
public sealed class InLevelSettingsAnimationConfig
{
    public float AnimationDuration { get; init; } = 0.24f;

    public float DelayBetweenButtons { get; init; } = 0.05f;

    public Curve AnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.65f, 1.08f), (1, 1));

    public float SettingsButtonSpinDuration { get; init; } = 0.4f;

    public Curve SettingsButtonSpinAnimationCurve { get; init; } = Curve.Smooth((0, 0), (0.7f, 1.05f), (1, 1));

    public float SpinRotation { get; init; } = 225;

    public Vector3 SettingsButtonHiddenPositionOffset { get; init; } = new(0, 1.2f, 0);
}
