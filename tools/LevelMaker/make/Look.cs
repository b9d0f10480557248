using System.Numerics;
using LevelFormat;

namespace LevelMaker.Make;

/// <summary>Judges boards as the eye does, before any thought of playing.</summary>
internal static class Look
{
    /// <summary>A board as the eye sees it: a colour for each cell, or one of these. All boxes look alike.</summary>
    public const sbyte Nothing = -1;
    public const sbyte Hedge = -2;
    public const sbyte Box = 10;

    /// <summary>Fewer hedges don't give a board its face.</summary>
    private const int FewHedges = 6;

    private static readonly (int X, int Y)[] Ways = [(1, 0), (0, 1), (1, 1), (1, -1)];

    /// <summary>Of boards that are equally hard, the one with the most wins. More than nine tenths in line is no gain: all would be plain stripes.</summary>
    public static double Beauty(Board board)
    {
        var picture = Picture(board);
        var (lonely, holes) = (0, 0);
        for (int i = 0; i < picture.Length; i++)
        {
            var beside = Beside(picture, board.Width, i);
            if (picture[i] == Hedge && !beside.Any(other => other >= 0))
                lonely++;
            else if (picture[i] == Nothing && i >= board.Width && !beside.Contains(Nothing))
                holes++;
        }

        return Math.Min(0.9, Lines(picture, board.Width)) + 0.15 * Mirrored(board) - 0.06 * lonely - 0.04 * holes;
    }

    /// <summary>Whether a board is this drawing, in whatever colours, and perhaps with more hedges in the place of cars.</summary>
    public static bool IsDrawing(Board board, Board drawing)
    {
        int planted = 0;
        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Wall && drawing.Items[i] is Car)
                planted++;
            else if (board.Items[i]?.GetType() != drawing.Items[i]?.GetType())
                return false;
        return board.AllColours().Count() + planted == drawing.AllColours().Count();
    }

    /// <summary>Whether hedges stand in the same places, or in mirrored ones, but for one in seven. A tunnel in a hedge leaves it a hedge.</summary>
    public static bool ShareHedges(Board board, Board other) =>
        (board.Width, board.Height) == (other.Width, other.Height)
        && (ShareHedges(board, other, cell => cell) || ShareHedges(board, other, cell => Mirror(cell, board.Width)));

    private static bool ShareHedges(Board board, Board other, Func<int, int> place)
    {
        var (same, different) = (0, 0);
        for (int cell = 0; cell < board.Items.Length; cell++)
        {
            var (one, two) = (board.Items[cell], other.Items[place(cell)]);
            if (one is Wall or Feeder && two is Wall or Feeder)
                same++;
            else if (one is Wall || two is Wall)
                different++;
        }

        return same >= FewHedges && same >= 6 * different;
    }

    /// <summary>The share of cells that look like those on the other side.</summary>
    public static double Mirrored(Board board)
    {
        var picture = Picture(board);
        return (double)picture.Where((item, cell) => item == picture[Mirror(cell, board.Width)]).Count() / picture.Length;
    }

    private static int Mirror(int cell, int width) => cell - 2 * (cell % width) + width - 1;

    public static double Lines(Board board) => Lines(Picture(board), board.Width);

    private static sbyte[] Picture(Board board) =>
        [.. board.Items.Select(item => item switch { Car car => (sbyte)car.Colour, LevelFormat.Box => Box, null => Nothing, _ => Hedge })];

    private static IEnumerable<sbyte> Beside(sbyte[] picture, int width, int cell)
    {
        if (cell % width > 0)
            yield return picture[cell - 1];
        if (cell % width < width - 1)
            yield return picture[cell + 1];
        if (cell >= width)
            yield return picture[cell - width];
        if (cell + width < picture.Length)
            yield return picture[cell + width];
    }

    /// <returns>The share of cars in lines of three or blocks of four. Thin diagonals, and lines in which two colours take turns, count half.</returns>
    public static double Lines(ReadOnlySpan<sbyte> picture, int width)
    {
        var (bold, thin, beside, cars) = (0UL, 0UL, 0UL, 0);
        Span<int> line = stackalloc int[5];
        for (int i = 0; i < picture.Length; i++)
        {
            if (picture[i] < 0)
                continue;
            cars++;
            foreach (var (dx, dy) in Ways)
            {
                int length = Follow(picture, width, i, dx, dy, line);
                if (length >= 2 && picture[line[1]] == picture[i] && dx * dy == 0)
                    beside |= 1UL << i | 1UL << line[1];
                if (length >= 3 && picture[line[1]] == picture[i] && picture[line[2]] == picture[i])
                    (dx * dy == 0 ? ref bold : ref thin) |= 1UL << i | 1UL << line[1] | 1UL << line[2];
                else if (length == 5 && picture[line[2]] == picture[i] && picture[line[4]] == picture[i] && picture[line[1]] == picture[line[3]])
                    thin |= 1UL << i | 1UL << line[1] | 1UL << line[2] | 1UL << line[3] | 1UL << line[4];
            }

            if ((i + 1) % width != 0 && i + width < picture.Length
                && picture[i + 1] == picture[i] && picture[i + width] == picture[i] && picture[i + width + 1] == picture[i])
                bold |= 3UL << i | 3UL << (i + width);
        }

        // A diagonal of cars that also touch side by side is a broad band.
        bold |= thin & beside;
        return cars == 0 ? 1 : (BitOperations.PopCount(bold) + 0.5 * BitOperations.PopCount(thin & ~bold)) / cars;
    }

    /// <summary>The next cars one way. A line goes on behind a single hedge.</summary>
    private static int Follow(ReadOnlySpan<sbyte> picture, int width, int start, int dx, int dy, Span<int> line)
    {
        var (x, y, length, hedges) = (start % width, start / width, 0, 0);
        line[length++] = start;
        while (length < line.Length)
        {
            (x, y) = (x + dx, y + dy);
            if (x < 0 || x >= width || y < 0 || y * width + x >= picture.Length || picture[y * width + x] == Nothing)
                break;
            if (picture[y * width + x] != Hedge)
                (line[length++], hedges) = (y * width + x, 0);
            else if (++hedges > 1)
                break;
        }

        return length;
    }
}
