using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Low stone walls round paved squares: no flowers, only what gives shade.</summary>
public sealed class WallPavingRenderer(GameObject parent, ScreenEdgeDetector screenEdges)
    : PaintedWallRenderer(parent, screenEdges, WallStyle.Stone)
{
    protected override void Decorate(GardenLayout layout, Vector2 min, Vector2 max)
    {
        if (HasFlowersOutside)
        {
            layout.PlantOutside(Garden.Parasol, min, max, 2, 0.5f, 0.6f);
            layout.PlantOutside(Garden.Tree, min, max, 1.2f, 0.4f, 0.52f);
        }
    }
}
