using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Clipped hedges round living green, with lavender on it, trees and parasols.</summary>
public sealed class WallRenderer(GameObject parent, ScreenEdgeDetector screenEdges, int gardenSeed)
    : PaintedWallRenderer(parent, screenEdges, gardenSeed, WallStyle.Hedge)
{
    protected override void Decorate(GardenLayout layout, Vector2 min, Vector2 max)
    {
        foreach (var cell in CellGrid.Cells)
            if (cell.BoardItem?.GetComponent<WallDirectionSetterComponent>() is { } wall)
                layout.PlantOnWall(new Vector2(cell.BoardPosition.x, cell.BoardPosition.y), wall);
        if (HasFlowersOutside)
            layout.PlantOutside(min, max);
    }
}
