/*
 * Wraps an engine transform as a component, so that code holding only an item can move it; the
 * pool, for one, sends recycled items away through it. Position, scale and rotation pass straight
 * through to the wrapped transform, so nothing here can go stale.
 */
using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

public interface ITransform : IComponent
{
    BoardPosition BoardPosition { get; set; }

    Vector3 Position { get; set; }

    Vector3 LocalScale { get; set; }

    Quaternion LocalRotation { get; set; }

    Transform Transform { get; }

    Vector3 LocalPosition { get; set; }

    Transform GetChild(int index);
}

/// <summary>Lets an item be moved without knowing its view.</summary>
public sealed class BasicTransform(Transform transform) : ITransform
{
    /// <summary>
    /// Held here and not derived from the transform: setting it moves nothing, and moving the item
    /// doesn't change it.
    /// </summary>
    public BoardPosition BoardPosition { get; set; }

    public Transform Transform => transform;

    public Vector3 Position
    {
        get => transform.Position;
        set => transform.Position = value;
    }

    public Vector3 LocalScale
    {
        get => transform.LocalScale;
        set => transform.LocalScale = value;
    }

    public Quaternion LocalRotation
    {
        get => transform.LocalRotation;
        set => transform.LocalRotation = value;
    }

    public Vector3 LocalPosition
    {
        get => transform.LocalPosition;
        set => transform.LocalPosition = value;
    }

    /// <summary>
    /// Counts direct children only; an index outside the list throws.
    /// </summary>
    public Transform GetChild(int index) => transform.Object.Children[index].Transform;
}
