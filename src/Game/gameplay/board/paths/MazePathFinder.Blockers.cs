using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The passes in which blockers join the board while it is set up. Their kinds ask for them.
/// </summary>
public sealed partial class MazePathFinder
{
    /// <summary>Before the first flood: each side street takes the cell below its end, and its first car stands there from the start.</summary>
    public void SetCrossroadsForBlastMechanic() => ForEachItem<CrossroadBoardItemSpawnerComponent>((crossroad, cell) =>
    {
        if (cell.Down.Cell is not { } spawnCell)
            return;
        crossroad.SetSpawnCell(spawnCell);
        crossroad.SpawnFirstItem();
    });

    /// <summary>A test in the editor begins.</summary>
    public void MoveCrossRoadFirstItems() =>
        ForEachItem<CrossroadBoardItemSpawnerComponent>(static (crossroad, _) => crossroad.SpawnAndMoveFirstItem());

    /// <summary>Before the first flood: no road leads below a closed curtain.</summary>
    public void SetCurtainsForBlastMechanic() => ForEachItem<TunnelCurtainComponent>(static (curtain, _) => curtain.BlockCells());

    /// <summary>Each tunnel takes the cell in front of it.</summary>
    public void AddTargetsToTunnels() => ForEachItem<TunnelBoardItemSpawnerComponent>((tunnel, _) => tunnel.FindTarget(grid));

    /// <summary>Play begins: the lifts work from now on. No car leaves marks on them.</summary>
    public void GenerateGroundForElevators(BoardPositionInfoProvider positions) =>
        ForEachItem<ElevatorItemSpawnerComponent>((elevator, _) => positions.AddToElevatorPositions(elevator.Start()));

    /// <summary>Whoever has such a part, in its cell or over it.</summary>
    public void ForEachItem<T>(Action<T, Cell> join) where T : class, IComponent
    {
        foreach (var cell in grid)
            if ((cell.BoardItem?.GetComponent<T>() ?? cell.OverBoardItem?.GetComponent<T>()) is { } part)
                join(part, cell);
    }
}
