using System.Numerics;
using Engine.Input;

namespace Modules.Infrastructure;

/// <summary>
/// Takes the touches that meet no interface: the board, or the level editor. It works with the one of the two forms that suits it.
/// </summary>
public interface IInputSystem
{
    void OnTouchUpWorldPosition(Vector3 position);

    void OnTouchUpMousePositionRay(Ray ray);

    void OnTouchDownWorldPosition(Vector3 position);

    void OnTouchDownMousePositionRay(Ray ray);
}

/// <summary>A lesson on the board. While it runs, it gets every touch and nothing else does.</summary>
public interface IBoardTutorial
{
    bool IsTutorialActive { get; }

    void HandleBoardClick(Ray ray);
}
