using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Clipped hedges round living green, with lavender on it, trees and parasols.</summary>
public sealed class WallRenderer(GameObject parent, ScreenEdgeDetector screenEdges)
    : PaintedWallRenderer(parent, screenEdges, WallStyle.Hedge)
{
    protected override void Decorate(GardenLayout layout, Vector2 min, Vector2 max)
    {
        if (HasFlowersOutside)
        {
            layout.PlantOutside(Garden.Parasol, min, max, 3.2f, 0.5f, 0.6f);
            layout.PlantOutside(Garden.Tree, min, max, 0.9f, 0.4f, 0.52f);
        }

        foreach (var cell in CellGrid.Cells)
            if (cell.BoardItem?.GetComponent<WallDirectionSetterComponent>() is { } wall)
                layout.PlantOnWall(new Vector2(cell.BoardPosition.x, cell.BoardPosition.y), wall);
        if (HasFlowersOutside)
            layout.PlantOutside(Garden.Lavender, min, max, 0.5f, 0.23f, 0.29f);
    }
}
