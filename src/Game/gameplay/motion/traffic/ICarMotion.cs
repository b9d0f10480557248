using Engine.Animation;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

public enum MotionState
{
    InMotion = 0,
    Stopped = 1,
    Arrived = 2,
}

/// <summary>What roads and holder ask of a car's motion, whatever it looks like.</summary>
public interface ICarMotion : IComponent
{
    MotionState MotionState { get; }

    /// <summary>The path of the current move, and the index of the node that the car drives to.</summary>
    IReadOnlyList<ITarget> GetPath();

    int MovementIndex { get; }

    MovementId GetMovementId();

    /// <summary>Near enough to its holder place to be put there at once; if so, it is.</summary>
    bool CloseEnoughToStack();

    /// <summary>Its holder place moved while it was on the way: aim again.</summary>
    void OnStackPositionChanged();

    /// <summary>A match takes the car over: whatever moves it ends.</summary>
    void OnMatchAnimationCall();

    /// <summary>From the next frame on the car counts as arrived.</summary>
    void OnStackLastItemForMatchAnimation();

    bool IsArrivedAtFinalStop();

    void SetSubMotionStateIdleEnd();

    /// <summary>The refusal shake of a car that cannot leave.</summary>
    void PlayObscuredIdleAnimation();

    /// <summary>The wind-up of a car that somebody else moves, to begin his own sequence with.</summary>
    Tween GetIdleStartSequence();

    /// <summary>Drops the move where the car is.</summary>
    void OnForceArrived();

    /// <summary>The car is out of its tunnel and an ordinary car from now on.</summary>
    void OnTunnelSpawnComplete();

    /// <summary>The car springs out of a box.</summary>
    void PlayOnQuestionMarkOpenAnimation();
}
