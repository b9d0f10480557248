using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Low stone walls round paved squares: no flowers, only what gives shade.</summary>
public sealed class WallPavingRenderer(GameObject parent, ScreenEdgeDetector screenEdges, NextGround next, int gardenSeed)
    : PaintedWallRenderer(parent, screenEdges, next, gardenSeed, WallStyle.Stone)
{
    protected override void Decorate(GardenLayout layout, Vector2 min, Vector2 max)
    {
        if (HasFlowersOutside)
            layout.PlantOutside(min, max, hasFlowers: false);
    }
}
