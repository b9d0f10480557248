namespace Modules.Contexts.GamePlay.Board;

/// <summary>A link from a cell to its neighbour: another cell, the outside of the board, or neither below the exit row.</summary>
public sealed class GridItem
{
    public Cell? Cell { get; internal set; }

    public EnvironmentItem? EnvironmentItem { get; internal set; }
}

/// <summary>Marks the outside of the board.</summary>
public sealed class EnvironmentItem;
