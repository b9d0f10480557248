using System.Numerics;
using Engine.Hosting;
using Engine.Input;

namespace Modules.Infrastructure.Lists;

public enum Orientation
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>Where the rows go from the first one on; horizontally down is left.</summary>
public enum Direction
{
    Up = 0,
    Down = 1,
}

public readonly record struct MaxMin(float Max, float Min)
{
    public float GetRandomValue() => Min + (Max - Min) * World.Current.Random.NextSingle();
}

/// <summary>The place of one row within the content, whether there is a view on it or not.</summary>
public sealed class ScrollElement(Vector3 initialLocalPosition, Vector3 size)
{
    /// <summary>Its middle.</summary>
    public Vector3 InitialLocalPosition { get; set; } = initialLocalPosition;

    public Bounds Bounds => new(InitialLocalPosition - size / 2, InitialLocalPosition + size / 2);
}

/// <summary>What a scroll bar knows of the list that it moves. The elements stand in the order in which they are seen, the top one first.</summary>
public interface IScrollAdapter : IInitializable, IDisposable
{
    ScrollElement GetScrollElementAt(int index);

    int GetScrollElementsCount();

    void SetInvisibleAt(int index);

    void SetVisibleAt(int index);

    /// <summary>The ends of the content in its own space.</summary>
    MaxMin GetLocalLimit();

    /// <summary>The first row is the last element.</summary>
    bool IsReversed();

    Orientation Orientation { get; }

    Direction ElementPlacementDirection { get; }

    Direction ContentMoveDirection { get; }

    float GetScrollContentSize();
}
