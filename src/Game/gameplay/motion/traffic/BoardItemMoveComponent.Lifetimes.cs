using System.Numerics;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>
/// What the component remembers, by how long: <see cref="Move"/> begins anew with each move, <see cref="Outing"/> when the car leaves
/// its pool. All other fields belong to the car for good.
/// </summary>
public sealed partial class BoardItemMoveComponent
{
    private Move _move;
    private Outing _outing;

    // Outlives the pool: a car asks for its first node once.
    private bool _hasEnteredFirstNode;

    private struct Move
    {
        public MotionState MotionState;
        public SubMotionState Phase;
        public RotationState RotationState;
        public VelocityState VelocityState;

        /// <summary>The node that the car drives to.</summary>
        public int CurrentIndex;
        public bool HasReachedTarget;
        public bool HoldsNextGate;

        /// <summary>Before the last step.</summary>
        public Vector3 LastPosition;
        public Corner Corner;

        /// <summary>The car backed out of its place and is round.</summary>
        public bool HasMovedBackwards;
        public bool IsSlowingForCorner;
        public float DistanceSinceSlowing;
    }

    /// <summary>The bend that the car is in.</summary>
    private struct Corner
    {
        public bool IsEntered;
        public Quaternion From;
        public Quaternion To;
        public float Driven;
        public float Length;
    }

    private struct Outing
    {
        public PathActionType ActionType;
        public float Velocity;
        public float TimeBackwards;

        /// <summary>The last one of a match of three: it counts as arrived.</summary>
        public bool IsLastOfMatch;
    }
}
