using System.Numerics;
using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Draws a board's walls in the look that the deployment has chosen.</summary>
/// <param name="parent">What the ground lies below.</param>
/// <param name="next">Where a ground waits that was painted ahead.</param>
/// <param name="gardenSeed">The same one brings the same garden.</param>
public sealed class WallRenderABTestHandler(GameObject parent, ScreenEdgeDetector screenEdges, NextGround next, int gardenSeed) : IDisposable
{
    private readonly IWallRenderer _wallRenderer =
        WallStyles.Chosen == WallStyle.Stone
            ? new WallPavingRenderer(parent, screenEdges, next, gardenSeed) : new WallRenderer(parent, screenEdges, next, gardenSeed);

    public void Initialize(CellGrid cellGrid) => _wallRenderer.Initialize(cellGrid);

    public void RenderWalls() => _wallRenderer.RenderWalls();

    public void PrepareWalls() => _wallRenderer.PrepareWalls();

    public void CreateFlowersOnOutOfBoard(float xOffset) => _wallRenderer.CreateFlowersOnOutOfBoard(xOffset);

    public void UptadeWallPosition(Vector3 moveDistance) => _wallRenderer.UpdateWallPosition(moveDistance);

    public void Dispose() => _wallRenderer.Dispose();
}
