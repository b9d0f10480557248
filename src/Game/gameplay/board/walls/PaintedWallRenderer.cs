using System.Numerics;
using System.Text;
using Engine.Scenes;
using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>
/// Walls as one mesh, swept along the border of the road and painted into the board's ground. They reach to the window's edges, and two
/// boards that slide past lie edge to edge.
/// </summary>
public abstract class PaintedWallRenderer(GameObject parent, ScreenEdgeDetector screenEdges, NextGround next, int gardenSeed, WallStyle style) : IWallRenderer
{
    private const int Beyond = 2;

    private const int StreetRow = 1;

    /// <summary>The middle of the strip of lawn over which the level's name and its buttons lie. It stays calm.</summary>
    private const float TitlesY = 6.8f;

    private const float TitlesHalfWidth = 4.2f;
    private const float TitlesHalfHeight = 0.4f;

    /// <summary>Grounds that meet overlap by this much, or a line would be seen between them.</summary>
    private const float Overlap = 0.05f;

    private static readonly float RoadTop = new BoardPositionManager().AreaMin.Y;

    private GameObject? _ground;
    private float _xOffset;
    private Vector2 _patternStart;
    private Vector3 _origin;

    protected CellGrid CellGrid { get; private set; } = null!;

    protected bool HasFlowersOutside { get; private set; }

    public void Initialize(CellGrid cellGrid) => CellGrid = cellGrid;

    public void CreateFlowersOnOutOfBoard(float xOffset) => (HasFlowersOutside, _xOffset) = (true, xOffset);

    public void RenderWalls()
    {
        Settle(parent.GetBelow<BoardPattern>()?.Shift ?? Vector2.Zero);
        _ground = next.Take(Look) ?? Make();
        parent.Add(_ground);
    }

    public void PrepareWalls()
    {
        Settle(Vector2.Zero);
        next.Keep(Look, Make);
    }

    public void UpdateWallPosition(Vector3 moveDistance)
    {
        _ground?.Transform.Position += moveDistance;
    }

    public void Dispose()
    {
        _ground?.Destroy();
        _ground = null;
    }

    /// <summary>What stands on the walls and beside the board.</summary>
    protected virtual void Decorate(GardenLayout layout, Vector2 min, Vector2 max)
    {
    }

    private void Settle(Vector2 patternShift)
    {
        var place = CellGrid.Cells[0, 0].WorldPosition;
        _patternStart = new Vector2(place.X, place.Y) + patternShift;
        _origin = place - new Vector3(_xOffset, 0, 0);
    }

    /// <summary>All that the ground depends on, beside the window.</summary>
    private string Look
    {
        get
        {
            var look = new StringBuilder($"{gardenSeed} {HasFlowersOutside} {_patternStart} {_origin} ");
            for (int y = 0; y < CellGrid.Height; y++, look.Append('/'))
                for (int x = 0; x < CellGrid.Width; x++)
                    look.Append(IsOpen(x, y) ? '.' : '#');
            return look.Append(HasStreet(0)).Append(HasStreet(CellGrid.Width - 1)).ToString();
        }
    }

    private GameObject Make()
    {
        var ground = new GameObject("Walls").With(new BoardPattern(_patternStart)).With(new WindowGround(screenEdges, Paint));
        ground.Transform.Position = CellGrid.Cells[0, 0].WorldPosition;
        return ground;
    }

    private GameObject Paint(GroundArea area)
    {
        // Measured from the board's first cell where it will rest.
        var origin = _origin;
        float bottom = MathF.Min(-0.5f, RoadTop - origin.Y); // a low board has a square between it and the road
        Vector2 min = new(area.Min.X - origin.X - Overlap, bottom), max = new(area.Max.X - origin.X + Overlap, area.Max.Y - origin.Y);
        var outline = new BoardOutline((int)min.X - Beyond, (int)min.Y - 1, (int)max.X + Beyond, CellGrid.Height, IsOpen);
        if (HasStreet(0))
            outline.LeftStreet = 0;
        if (HasStreet(CellGrid.Width - 1))
            outline.RightStreet = CellGrid.Width - 1;
        var layout = new GardenLayout(outline, gardenSeed, (CellGrid.Width - 1) / 2f);
        for (float x = -TitlesHalfWidth; x <= TitlesHalfWidth; x += TitlesHalfHeight)
            layout.KeepFree(new Vector2(x - origin.X, TitlesY - origin.Y), TitlesHalfHeight);
        Decorate(layout, min, max);
        return BoardGround.New(outline, min, max, style, _patternStart, layout.Plants);
    }

    private bool IsOpen(int x, int y) => y < 0 || (CellGrid.GetAtPosition(x, y) is { } cell
        ? cell.BoardItem is not WallBoardItem
        : y == StreetRow && HasStreet(x < 0 ? 0 : CellGrid.Width - 1));

    /// <summary>A crossroad's street comes from the window's edge.</summary>
    protected bool HasStreet(int column) => CellGrid.GetAtPosition(column, StreetRow)?.BoardItem is CrossroadBoardItem;
}

/// <summary>Where in the lawn's endless pattern a board stands: the next one goes on from there.</summary>
internal sealed class BoardPattern(Vector2 start) : Component
{
    /// <summary>From a place in the world to its place in the pattern.</summary>
    public Vector2 Shift => start - new Vector2(Transform.Position.X, Transform.Position.Y);
}
