using System.Numerics;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Draws the walls of one board and the ground around them.</summary>
public interface IWallRenderer : IDisposable
{
    void Initialize(CellGrid cellGrid);

    /// <summary>Once the walls know their neighbours.</summary>
    void RenderWalls();

    /// <summary>In the place of it, for a board that isn't there yet: makes its ground ahead.</summary>
    void PrepareWalls();

    /// <summary>Says that things grow beside the board too.</summary>
    /// <param name="xOffset">How far beside its resting place the board is built.</param>
    void CreateFlowersOnOutOfBoard(float xOffset);

    void UpdateWallPosition(Vector3 moveDistance);
}
