using System.Numerics;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>A point of the border between road and green; the way along the loop up to here.</summary>
public readonly record struct OutlinePoint(Vector2 Place, Vector2 ToGreen, float Along);

/// <summary>
/// The border between where cars drive and the green, as closed loops with rounded corners. Cells are one unit wide and have their
/// middles at whole numbers.
/// </summary>
public sealed class BoardOutline
{
    private const float Corner = 0.3125f;
    private const int CornerSteps = 8;
    private const float Piece = 0.09f;

    private static readonly (int X, int Y)[] Steps = [(1, 0), (0, 1), (-1, 0), (0, -1)]; // east, north, west, south

    private readonly HashSet<(int X, int Y)> _roads = [];
    private readonly HashSet<(int X, int Y, int Heading)> _borders = [];

    /// <param name="isRoad">Asked once for every cell of the rectangle; all beyond is green.</param>
    public BoardOutline(int left, int bottom, int right, int top, Func<int, int, bool> isRoad)
    {
        for (int y = bottom; y <= top; y++)
            for (int x = left; x <= right; x++)
                if (isRoad(x, y))
                    _roads.Add((x, y));
        foreach (var (x, y) in _roads)
            FindBorders(x, y);
        while (_borders.Count > 0)
            Loops.Add(Round(Trace(_borders.First())));
    }

    public List<OutlinePoint[]> Loops { get; } = [];

    /// <summary>The columns in which side streets from the left and from the right end, one row above the exit row. None: far away.</summary>
    public float LeftStreet { get; set; } = -1000;

    public float RightStreet { get; set; } = 1000;

    public bool IsRoad(Vector2 place) => _roads.Contains(((int)MathF.Round(place.X), (int)MathF.Round(place.Y)));

    /// <summary>Corners are named by the cell to their upper right; each border has the road on its left.</summary>
    private void FindBorders(int x, int y)
    {
        if (!_roads.Contains((x, y - 1)))
            _borders.Add((x, y, 0));
        if (!_roads.Contains((x + 1, y)))
            _borders.Add((x + 1, y, 1));
        if (!_roads.Contains((x, y + 1)))
            _borders.Add((x + 1, y + 1, 2));
        if (!_roads.Contains((x - 1, y)))
            _borders.Add((x, y + 1, 3));
    }

    private List<(Vector2 Place, int In, int Out)> Trace((int X, int Y, int Heading) start)
    {
        List<(Vector2, int, int)> corners = [];
        var (x, y, heading) = start;
        do
        {
            _borders.Remove((x, y, heading));
            (x, y) = (x + Steps[heading].X, y + Steps[heading].Y);
            // Right first: where two walls only touch at a corner, each keeps its own border.
            int turn = heading;
            foreach (int side in (ReadOnlySpan<int>)[3, 0, 1])
                if (_borders.Contains((x, y, (heading + side) % 4)) || (x, y, (heading + side) % 4) == start)
                {
                    turn = (heading + side) % 4;
                    break;
                }

            if (turn != heading)
                corners.Add((new Vector2(x - 0.5f, y - 0.5f), heading, turn));
            heading = turn;
        }
        while ((x, y, heading) != start);
        return corners;
    }

    private static OutlinePoint[] Round(List<(Vector2 Place, int In, int Out)> corners)
    {
        List<OutlinePoint> points = [];
        for (int i = 0; i < corners.Count; i++)
        {
            var (place, heading, next) = corners[i];
            Vector2 entry = Way(heading), exit = Way(next);
            bool isLeft = (heading + 1) % 4 == next;
            var centre = place - entry * Corner + exit * Corner;
            for (int k = 0; k <= CornerSteps; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * k / CornerSteps);
                var outward = exit * -cos + entry * sin;
                Add(centre + outward * Corner, isLeft ? outward : -outward);
            }

            // Straight parts get points too, so that baked light and leaves can vary along them.
            var to = corners[(i + 1) % corners.Count];
            var (start, end) = (points[^1], to.Place - Way(to.In) * Corner);
            int pieces = (int)(Vector2.Distance(end, start.Place) / Piece);
            for (int k = 1; k < pieces; k++)
                Add(Vector2.Lerp(start.Place, end, (float)k / pieces), start.ToGreen);
        }

        return [.. points];

        void Add(Vector2 place, Vector2 toGreen) => points.Add(new OutlinePoint(
            place, toGreen, points.Count == 0 ? 0 : points[^1].Along + Vector2.Distance(place, points[^1].Place)));
    }

    private static Vector2 Way(int heading) => new(Steps[heading].X, Steps[heading].Y);
}
