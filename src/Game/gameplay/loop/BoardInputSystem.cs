using System.Numerics;
using Engine.Input;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Loop;

/// <summary>Gives a touch on the board to the item below the finger. A tap counts when the finger comes down.</summary>
public sealed class BoardInputSystem(GamePlayItemColliderProvider colliders) : IInputSystem
{
    public void OnTouchDownMousePositionRay(Ray ray) => colliders.Find(ray)?.OnBoardItemClicked();

    public void OnTouchUpWorldPosition(Vector3 position)
    {
    }

    public void OnTouchUpMousePositionRay(Ray ray)
    {
    }

    public void OnTouchDownWorldPosition(Vector3 position)
    {
    }
}
