using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Hides an item that stands below a closed curtain.</summary>
public sealed class BlastMechanicBoardItemMoveComponent(GameObject view) : IComponent
{
    private bool _isBlocked;

    public void Initialize(IBoardItem boardItem) => Unblock();

    public void Dispose() => Unblock();

    public void Block() => _isBlocked = true;

    public void Unblock() => _isBlocked = false;

    public bool IsBlocked() => _isBlocked;

    public void DeactivateBlockedItem() => view.SetActive(false);

    public void ActivateBlockedItem() => view.SetActive(true);

    /// <summary>The magnet pulls the car out from below the curtain, which stays closed.</summary>
    public void ActivateBlockedItemWhenMagnetCall() => view.SetActive(true);
}
