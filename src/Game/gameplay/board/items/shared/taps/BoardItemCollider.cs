using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>All touchable parts of one car.</summary>
public sealed class BoardItemCollider(GamePlayItemColliderProvider provider, params SpecialBoxCollider[] colliders)
{
    public IReadOnlyList<SpecialBoxCollider> Colliders => colliders;

    public BoardPosition BoardPosition => colliders.Length == 0 ? BoardPosition.Zero : colliders[0].BoardPosition;

    /// <summary>The car was put into a cell.</summary>
    public void Initialize(BoardPosition boardPosition, IBoardItemClickStrategy clickStrategy)
    {
        foreach (var collider in colliders)
        {
            collider.BoardPosition = boardPosition;
            collider.SetStrategy(clickStrategy);
            provider.Add(collider);
        }
    }

    public void SetStrategy(IBoardItemClickStrategy clickStrategy)
    {
        foreach (var collider in colliders)
            collider.SetStrategy(clickStrategy);
    }

    /// <summary>Changes what a tap stands for; the colliders keep their place in the registry.</summary>
    public void SetPosition(BoardPosition boardPosition)
    {
        foreach (var collider in colliders)
            collider.BoardPosition = boardPosition;
    }

    public void Remove()
    {
        foreach (var collider in colliders)
            provider.Remove(collider);
    }
}
