using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Clipped hedges round living green, with lavender on it, trees and parasols.</summary>
public sealed class WallRenderer(GameObject parent, ScreenEdgeDetector screenEdges, NextGround next, int gardenSeed)
    : PaintedWallRenderer(parent, screenEdges, next, gardenSeed, WallStyle.Hedge)
{
    protected override void Decorate(GardenLayout layout, Vector2 min, Vector2 max)
    {
        foreach (var cell in CellGrid.Cells)
            if (cell.BoardItem?.GetComponent<WallDirectionSetterComponent>() is { } wall)
                layout.PlantOnWall(new Vector2(cell.BoardPosition.x, cell.BoardPosition.y), wall);
        foreach (var cell in CellGrid.EnvironmentCells) // between a side street and the road there is room for little else
            if (cell.BoardPosition.y == 0 && HasStreet(Math.Clamp(cell.BoardPosition.x, 0, CellGrid.Width - 1)))
                layout.PlantOnWall(new Vector2(cell.BoardPosition.x, 0), cell.BoardItem!.GetComponent<WallDirectionSetterComponent>()!);
        if (HasFlowersOutside)
            layout.PlantOutside(min, max);
    }
}
