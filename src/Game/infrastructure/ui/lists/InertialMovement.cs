namespace Modules.Infrastructure.Lists;

/// <summary>How a list glides on after the finger has left it. Speeds are units a frame.</summary>
public sealed class InertialMovementConfig
{
    public static readonly InertialMovementConfig Default = new();

    /// <summary>What is left of the speed after each frame.</summary>
    public float DecreaseRatio { get; init; } = 0.955f;

    public float StopThreshold { get; init; } = 0.002f;

    /// <summary>How strongly it is pulled back from beyond its ends.</summary>
    public float RubberBack { get; init; } = 0.28f;

    /// <summary>Faster than any finger, so that the list never lags behind one.</summary>
    public float MaxScrollSpeed { get; init; } = 3;

    /// <summary>What one notch of the mouse wheel adds to the speed.</summary>
    public float WheelSpeed { get; init; } = 0.085f;
}

/// <summary>The speed of a list that nobody holds.</summary>
public sealed class InertialMovement(InertialMovementConfig config)
{
    public InertialMovement()
        : this(InertialMovementConfig.Default)
    {
    }

    public InertialMovementConfig Config => config;

    public float Velocity { get; private set; }

    /// <summary>Whether it glides on at all.</summary>
    public bool IsActive { get; init; } = true;

    public bool IsAboutToStop => MathF.Abs(Velocity) < config.StopThreshold;

    public void SetLeavingSpeed(float velocity) => Velocity = GetClampedSpeed(velocity);

    public float GetClampedSpeed(float amount) => Math.Clamp(amount, -config.MaxScrollSpeed, config.MaxScrollSpeed);

    public void SlowDown() => Velocity *= config.DecreaseRatio;

    public void ForceStop() => Velocity = 0;

    /// <param name="scrollDirection">1 beyond the end of the list, -1 beyond its beginning.</param>
    /// <param name="distanceFromLimit">How far beyond.</param>
    public void RubberBack(int scrollDirection, float distanceFromLimit)
    {
        float pull = scrollDirection * MathF.Log10(Math.Max(distanceFromLimit, 0) + 1) * config.RubberBack;
        bool isLeaving = scrollDirection != 0 && MathF.Sign(Velocity) == scrollDirection;
        Velocity = isLeaving ? Velocity - pull : scrollDirection == 0 ? Velocity : -pull;
    }
}
