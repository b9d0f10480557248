using System.Numerics;
using Engine.Animation;

namespace Modules.Contexts.Home.TowerWinStreak;

/// <summary>Seconds, from the moment at which something appears that flies to the button.</summary>
public record TowerWinStreakLobbyButtonAnimationConfig
{
    public float CircleProgressBarAnimationDelay { get; init; } = 0.61f;

    public float CircleProgressBarAnimationDuration { get; init; } = 0.5f;

    public Curve CircleProgressBarAnimationCurve { get; init; } = Curve.EaseInOut;

    /// <summary>When it lands.</summary>
    public float BroomPunchDelay { get; init; } = 0.61f;

    public float BroomPunchDuration { get; init; } = 0.5f;

    public Vector3 PunchRotation { get; init; } = new(0, 0, 14);

    public int BroomPunchVibrato { get; init; } = 5;
}
