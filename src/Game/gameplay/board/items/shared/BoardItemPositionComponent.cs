using System.Numerics;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>Where a car stands: in the world, and for taps.</summary>
public sealed class BoardItemPositionComponent(BoardItemView view) : IComponent
{
    public Vector3 GetWorldPosition() => view.Transform.Position;

    /// <summary>The car takes a place on the Super Undo row.</summary>
    public void SetPosition(int xPosition) =>
        view.BoardItemCollider?.SetPosition(new BoardPosition(xPosition, GamePlayItemColliderProvider.SuperUndoRow));
}
