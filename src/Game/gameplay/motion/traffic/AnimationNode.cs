using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>The turn that a path makes at a node.</summary>
public enum RelativeDirection
{
    Left = 0,
    Right = 1,
    Forward = 2,
}

/// <summary>One target of a path as the car drives it: corners are cut, headings blended.</summary>
public sealed class AnimationNode
{
    /// <summary>The target's own place.</summary>
    public Vector3 Position { get; set; }

    /// <summary>Heading to the next node; none at the last one.</summary>
    public Quaternion InitialRotation { get; set; }

    public Quaternion ManipulatedRotation { get; set; }

    /// <summary>Where the car really drives to.</summary>
    public Vector3 ManipulatedPosition { get; set; }

    public Vector3 DirectionToNextNode { get; set; }

    public RelativeDirection RelativeDirection { get; set; }

    public TargetType NodeTargetType { get; set; }
}

public sealed class AnimationNodeGenerator : IGenerator<AnimationNode>
{
    public AnimationNode Generate() => new();
}
