namespace Modules.Contexts.GamePlay.Motion;

/// <summary>How fast the car drives.</summary>
public sealed partial class BoardItemMoveComponent
{
    private void UpdateVelocity(float elapsedTime)
    {
        _visualComponent?.HandleSmokeOnState(_move.VelocityState, _outing.ActionType);
        _move.VelocityState = GetVelocityState();
        var config = _animationConfig;
        _outing.Velocity = _move.VelocityState switch
        {
            VelocityState.Accelerate => Math.Clamp(
                _outing.Velocity + GetAcceleration() * elapsedTime, config.BlastMinCarVelocity, config.MaxCarVelocity),
            VelocityState.Decelerate => Brake(config.DecelerationRatio),
            VelocityState.RotationVelocity => Brake(config.DecelerationRatioForRotation),
            VelocityState.StackVelocity => config.MaxCarVelocity,
            VelocityState.TunnelSpawnVelocity => config.TunnelSpawnVelocity,
            _ => GetBackwardsVelocity(elapsedTime),
        };

        float Brake(float ratio) =>
            Math.Clamp(_outing.Velocity - ratio * elapsedTime, config.MinCarVelocity, config.MaxCarVelocity);
    }

    private VelocityState GetVelocityState()
    {
        if (Traits.Velocity is { } fixedVelocity)
            return fixedVelocity;
        if (_move.RotationState == RotationState.BackwardsBoardRotation)
            return VelocityState.BackwardsVelocity;
        if (_animationConfig.ShouldDecelerate && _move.CurrentIndex < LastIndex && _path[_move.CurrentIndex + 1] is IBlockerTarget next && next.IsBlocked())
            return VelocityState.Decelerate;
        if (_move.RotationState == RotationState.CornerRotation && _animationConfig.ShouldDecelerateOnRotation
            && _outing.Velocity > _animationConfig.RotationMaxSpeed)
            return VelocityState.RotationVelocity;
        return VelocityState.Accelerate;
    }

    private float GetAcceleration()
    {
        var config = _animationConfig;
        float share = (_outing.Velocity - config.BlastMinCarVelocity) / (config.MaxCarVelocity - config.BlastMinCarVelocity);
        return float.Lerp(config.MinAcceleration, config.MaxAcceleration, config.AccelerationCurve.At(share));
    }

    /// <summary>Backing out: quicker and quicker, then slower towards the corner where the car swings round.</summary>
    private float GetBackwardsVelocity(float elapsedTime)
    {
        var config = _animationConfig;
        if (!_move.IsSlowingForCorner)
        {
            float share = config.BackwardsVelocityCurve.At(_outing.TimeBackwards / config.TimeToReachMaxVelocityOnBackwards);
            _outing.TimeBackwards += elapsedTime;
            return float.Lerp(config.BackwardsMinVelocity, config.BackwardsMaxVelocity, share);
        }

        float velocity = config.BackwardsCornerTurnVelocity;
        float rest = config.DistanceThresholdForDecelerationOnBackwardsRotation - _move.DistanceSinceSlowing;
        if (rest > 0)
        {
            float change = (velocity * velocity - _outing.Velocity * _outing.Velocity) / (2 * rest);
            velocity = Math.Max(velocity, _outing.Velocity + change * elapsedTime);
        }

        _move.DistanceSinceSlowing += velocity * elapsedTime;
        return velocity;
    }
}
