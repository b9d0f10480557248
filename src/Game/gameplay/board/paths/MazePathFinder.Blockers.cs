using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// The passes in which blockers join the board while a level is prepared. Who feeds a cell first is asked first when it empties:
/// crossroads, then tunnels, then elevators.
/// </summary>
public sealed partial class MazePathFinder
{
    /// <summary>Before the first flood: no road leads below a closed curtain.</summary>
    public void SetCurtainsForBlastMechanic() => ForEachItem<TunnelCurtainComponent>(static curtain => curtain.BlockCells());

    /// <summary>Each tunnel takes the cell in front of it.</summary>
    public void AddTargetsToTunnels() => ForEachItem<TunnelBoardItemSpawnerComponent>(tunnel => tunnel.FindTarget(grid));

    private void ForEachItem<T>(Action<T> join) where T : class, IComponent
    {
        foreach (var cell in grid)
            if (cell.BoardItem?.GetComponent<T>() is { } part)
                join(part);
    }
}
