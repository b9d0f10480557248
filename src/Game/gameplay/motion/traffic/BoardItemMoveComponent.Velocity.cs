namespace Modules.Contexts.GamePlay.Motion;

/// <summary>How fast the car drives.</summary>
public sealed partial class BoardItemMoveComponent
{
    private VelocityState _velocityState;
    private float _itemCurrentVelocity;
    private float _elapsedTimeForBackwardsVelocity;
    private float _backwardsDisplacementForSlowDown;
    private bool _backwardsDecelerateFlag;

    private void UpdateVelocity(float elapsedTime)
    {
        _visualComponent?.HandleSmokeOnState(_velocityState, _currentActionType);
        _velocityState = GetVelocityState();
        var config = _animationConfig;
        _itemCurrentVelocity = _velocityState switch
        {
            VelocityState.Accelerate => Math.Clamp(
                _itemCurrentVelocity + GetAcceleration() * elapsedTime, config.BlastMinCarVelocity, config.MaxCarVelocity),
            VelocityState.Decelerate => Brake(config.DecelerationRatio),
            VelocityState.RotationVelocity => Brake(config.DecelerationRatioForRotation),
            VelocityState.StackVelocity => config.MaxCarVelocity,
            VelocityState.TunnelSpawnVelocity => config.TunnelSpawnVelocity,
            _ => GetBackwardsVelocity(elapsedTime),
        };

        float Brake(float ratio) =>
            Math.Clamp(_itemCurrentVelocity - ratio * elapsedTime, config.MinCarVelocity, config.MaxCarVelocity);
    }

    private VelocityState GetVelocityState()
    {
        if (_currentActionType == PathActionType.TunnelSpawn)
            return VelocityState.TunnelSpawnVelocity;
        if (_rotationState == RotationState.BackwardsBoardRotation)
            return VelocityState.BackwardsVelocity;
        if (_animationConfig.ShouldDecelerate && _currentIndex < LastIndex && _path[_currentIndex + 1] is IBlockerTarget next && next.IsBlocked())
            return VelocityState.Decelerate;
        if (_rotationState == RotationState.CornerRotation && _animationConfig.ShouldDecelerateOnRotation
            && _itemCurrentVelocity > _animationConfig.RotationMaxSpeed)
            return VelocityState.RotationVelocity;
        return _currentActionType == PathActionType.StackRelocation ? VelocityState.StackVelocity : VelocityState.Accelerate;
    }

    private float GetAcceleration()
    {
        var config = _animationConfig;
        float share = (_itemCurrentVelocity - config.BlastMinCarVelocity) / (config.MaxCarVelocity - config.BlastMinCarVelocity);
        return float.Lerp(config.MinAcceleration, config.MaxAcceleration, config.AccelerationCurve.At(share));
    }

    /// <summary>Backing out: quicker and quicker, then slower towards the corner where the car swings round.</summary>
    private float GetBackwardsVelocity(float elapsedTime)
    {
        var config = _animationConfig;
        if (!_backwardsDecelerateFlag)
        {
            float share = config.BackwardsVelocityCurve.At(_elapsedTimeForBackwardsVelocity / config.TimeToReachMaxVelocityOnBackwards);
            _elapsedTimeForBackwardsVelocity += elapsedTime;
            return float.Lerp(config.BackwardsMinVelocity, config.BackwardsMaxVelocity, share);
        }

        float velocity = config.BackwardsCornerTurnVelocity;
        float rest = config.DistanceThresholdForDecelerationOnBackwardsRotation - _backwardsDisplacementForSlowDown;
        if (rest > 0)
        {
            float change = (velocity * velocity - _itemCurrentVelocity * _itemCurrentVelocity) / (2 * rest);
            velocity = Math.Max(velocity, _itemCurrentVelocity + change * elapsedTime);
        }

        _backwardsDisplacementForSlowDown += velocity * elapsedTime;
        return velocity;
    }
}
