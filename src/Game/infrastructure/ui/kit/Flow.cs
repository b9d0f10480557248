using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>
/// Places the elements right below it one after another, by their sizes: a row from left to right, a column from top to bottom.
/// Hidden ones take no room, and whatever changes its size moves the others.
/// </summary>
public sealed class Flow : UIElement, ILayout
{
    private Vector2 _size;

    public override Vector2 Size => _size;

    public bool IsRow { get; init; }

    /// <summary>Null: a column gives each pair of pieces the gap that is usual between them.</summary>
    public float? Gap { get; init; }

    /// <summary>A column whose parts begin at its left edge instead of standing in the middle.</summary>
    public bool IsFlushLeft { get; init; }

    /// <summary>0: as long as its contents.</summary>
    public float Length { get; init; }

    public void Arrange()
    {
        var (length, breadth, spaces) = Measure();
        float spare = Math.Max(0, Length - length);
        float place = -Math.Max(length, Length) / 2;
        if (spaces == 0)
            place += spare / 2;

        UIElement? before = null;
        foreach (var child in Object.Children)
        {
            if (Part(child) is not { } part)
                continue;
            float half = (part.Piece == Piece.Space ? spare / spaces : Along(part)) / 2;
            place += GapBetween(before, part) + half;
            child.Transform.LocalPosition = IsRow ? new Vector3(place, 0, 0) : new Vector3(IsFlushLeft ? (part.Size.X - breadth) / 2 : 0, -place, 0);
            place += half;
            before = part;
        }

        length = Math.Max(length, Length);
        _size = IsRow ? new Vector2(length, breadth) : new Vector2(breadth, length);
    }

    private (float Length, float Breadth, int Spaces) Measure()
    {
        var (length, breadth, spaces) = (0f, 0f, 0);
        UIElement? before = null;
        foreach (var child in Object.Children)
        {
            if (Part(child) is not { } part)
                continue;
            length += GapBetween(before, part) + Along(part);
            breadth = Math.Max(breadth, IsRow ? part.Size.Y : part.Size.X);
            spaces += part.Piece == Piece.Space ? 1 : 0;
            before = part;
        }

        return (length, breadth, spaces);
    }

    private static UIElement? Part(GameObject child) => child.IsActive ? child.Get<UIElement>() : null;

    private float Along(UIElement part) => IsRow ? part.Size.X : part.Size.Y;

    private float GapBetween(UIElement? before, UIElement after) =>
        before is null ? 0
        : Gap ?? (IsRow ? Gaps.InRow : Gaps.Between(before.Piece, after.Piece));
}
