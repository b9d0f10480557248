using Engine.Scenes;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Low stone walls round paved squares. Nothing grows there.</summary>
public sealed class WallPavingRenderer(GameObject parent, ScreenEdgeDetector screenEdges, NextGround next, int gardenSeed)
    : PaintedWallRenderer(parent, screenEdges, next, gardenSeed, WallStyle.Stone);
