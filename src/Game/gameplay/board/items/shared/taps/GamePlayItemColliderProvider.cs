using Engine.Input;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Everything that a tap on the board can hit, row by row, in the order in which it was registered.</summary>
public sealed class GamePlayItemColliderProvider : IDisposable
{
    public const int RowCount = 8;

    /// <summary>A position with this row stands for a place on the Super Undo row.</summary>
    public const int SuperUndoRow = -1;

    public List<List<SpecialBoxCollider>> RowOrderedCollidersList { get; private set; } = NewRows();

    public List<SpecialBoxCollider> SuperUndoColliders { get; private set; } = [];

    public void Dispose() => (RowOrderedCollidersList, SuperUndoColliders) = (NewRows(), []);

    public void Add(SpecialBoxCollider collider)
    {
        int row = collider.BoardPosition.y;
        Put(collider, row == SuperUndoRow ? SuperUndoColliders : RowOrderedCollidersList[Math.Clamp(row, 0, RowCount - 1)]);
    }

    public void Remove(SpecialBoxCollider collider)
    {
        collider.Row?.Remove(collider);
        collider.Row = null;
    }

    public void MoveItemToSuperUndoBoard(IBoardItem boardItem)
    {
        if (FirstCollider(boardItem) is { } collider)
            Put(collider, SuperUndoColliders);
    }

    public void MoveItemFromSuperUndoBoard(IBoardItem boardItem)
    {
        if (FirstCollider(boardItem) is { } collider && collider.Row == SuperUndoColliders)
            Remove(collider);
    }

    /// <summary>What a touch on the board means: the Super Undo row wins over the board, first boxes over second ones, low rows over high.</summary>
    public SpecialBoxCollider? Find(in Ray ray) =>
        FindIn(SuperUndoColliders, ray, isSecondary: false)
        ?? FindIn(SuperUndoColliders, ray, isSecondary: true)
        ?? FindOnBoard(ray, isSecondary: false)
        ?? FindOnBoard(ray, isSecondary: true);

    private SpecialBoxCollider? FindOnBoard(in Ray ray, bool isSecondary)
    {
        foreach (var row in RowOrderedCollidersList)
            if (FindIn(row, ray, isSecondary) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Neighbours may overlap: of the first one hit and the next, the one hit nearer to its middle was meant. Cars on their way are no
    /// obstacle: a hasty tap means the car that one of them is just driving past.
    /// </summary>
    private static SpecialBoxCollider? FindIn(List<SpecialBoxCollider> row, in Ray ray, bool isSecondary)
    {
        SpecialBoxCollider? first = null;
        float firstDistance = 0;
        foreach (var collider in row)
        {
            if (!collider.BoxCollider.IsEnabled)
                continue;
            bool isHit = (isSecondary ? collider.SecondaryBoxCollider : collider.BoxCollider).IsHit(ray, out float distance);
            if (first is not null)
                return isHit && distance < firstDistance ? collider : first;
            if (isHit)
                (first, firstDistance) = (collider, distance);
        }

        return first;
    }

    private static List<List<SpecialBoxCollider>> NewRows() => [.. Enumerable.Range(0, RowCount).Select(_ => new List<SpecialBoxCollider>())];

    private void Put(SpecialBoxCollider collider, List<SpecialBoxCollider> row)
    {
        Remove(collider);
        row.Add(collider);
        collider.Row = row;
    }

    private static SpecialBoxCollider? FirstCollider(IBoardItem boardItem) =>
        boardItem.BoardItemView?.BoardItemCollider is { Colliders: [var first, ..] } ? first : null;
}
