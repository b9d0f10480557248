using LevelFormat;
using LevelMaker.Play;
using SkiaSharp;

namespace LevelMaker.Sheets;

/// <summary>Draws many boards side by side, to judge at a glance whether they look designed.</summary>
public static class Sheet
{
    private const int Cell = 16;
    private const int Gap = 12;
    private const int Caption = 14;

    private static readonly string[] CarColours =
        ["#E62C4C", "#3798EE", "#FFD21E", "#5ACF57", "#8C42EC", "#F57F12", "#FB9FC3", "#233F9F", "#2BE0E2", "#822251"];

    public static void Write(string path, IReadOnlyList<(string Caption, Board Board)> boards, int columns)
    {
        int width = boards.Max(entry => entry.Board.Width) * Cell + Gap;
        int height = boards.Max(entry => entry.Board.Height) * Cell + Gap + Caption;
        int rows = (boards.Count + columns - 1) / columns;
        using var bitmap = new SKBitmap(columns * width + Gap, rows * height + Gap);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColor.Parse("#7A63C2"));
            for (int i = 0; i < boards.Count; i++)
            {
                canvas.Save();
                canvas.Translate(Gap + i % columns * width, Gap + i / columns * height);
                PixelText.Draw(canvas, boards[i].Caption, 0, 0);
                canvas.Translate(0, Caption);
                Draw(canvas, boards[i].Board);
                canvas.Restore();
            }
        }

        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    private static void Draw(SKCanvas canvas, Board board)
    {
        ulong free = Rules.CanPlay(board) ? new Rules(board) is var rules ? rules.Free(rules.Start) : 0 : 0;
        Fill(canvas, "#EFE2DD", -2, -2, board.Width * Cell + 4, board.Height * Cell + 4, 4);
        for (int i = 0; i < board.Items.Length; i++)
        {
            var (x, y) = (i % board.Width * Cell, (board.Height - 1 - i / board.Width) * Cell);
            switch (board.Items[i])
            {
                case Car car:
                    Car(canvas, x, y, car.Colour, (free & Rules.Cell(i)) != 0);
                    if (car.Key > 0)
                        Fill(canvas, "#FFFFFF", x + 5, y + 6, 6, 3, 1);
                    break;
                case Box box:
                    Fill(canvas, "#A8683A", x + 1, y + 1, Cell - 2, Cell - 2, 2);
                    Fill(canvas, CarColours[box.Colour], x + 6, y + 6, 4, 4, 2);
                    break;
                case Feeder feeder:
                    Fill(canvas, feeder is Tunnel ? "#4B3A78" : "#6A5A8C", x, y, Cell, Cell, 3);
                    for (int n = 0; n < feeder.Queue.Count; n++)
                        Fill(canvas, CarColours[Math.Max(0, feeder.Queue[n])], x + 1 + n % 4 * 4, y + 2 + n / 4 * 5, 3, 4, 1);
                    break;
                case Blocker:
                    Fill(canvas, "#6A5A8C", x + 1, y + 1, Cell - 2, Cell - 2, 3);
                    break;
                case LevelFormat.Wall:
                    Hedge(canvas, board, i, x, y);
                    break;
            }
        }

        for (int i = 0; i < board.Items.Length; i++)
            if (board.Items[i] is Tunnel { Curtain: { } curtain } tunnel)
                foreach (var place in Board.Covered(new(i % board.Width, i / board.Width), tunnel))
                    for (int stripe = 0; stripe < 3; stripe++)
                        Fill(canvas, CarColours[curtain.Key - 1], place.X * Cell + 1 + stripe * 5, (board.Height - 1 - place.Y) * Cell, 3, Cell - 5, 0);
        foreach (var elevator in board.Elevators)
            Outline(canvas, board, elevator);
    }

    private static void Car(SKCanvas canvas, int x, int y, int colour, bool free)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour < 0 ? SKColors.Black : SKColor.Parse(CarColours[colour]) };
        canvas.DrawRoundRect(x + 1.5f, y + 1, Cell - 3, Cell - 2, 5, 5, paint);
        paint.Color = free ? SKColors.White : new SKColor(40, 20, 60, 70);
        canvas.DrawCircle(x + 5.5f, y + 10.5f, free ? 2f : 1.2f, paint);
        canvas.DrawCircle(x + 10.5f, y + 10.5f, free ? 2f : 1.2f, paint);
    }

    /// <summary>Walls that touch grow together, as they do in the game.</summary>
    private static void Hedge(SKCanvas canvas, Board board, int index, int x, int y)
    {
        Fill(canvas, "#98C04F", x, y, Cell, Cell, 4);
        if ((index + 1) % board.Width != 0 && board.Items[index + 1] is Wall)
            Fill(canvas, "#98C04F", x + 8, y, Cell, Cell, 0);
        if (index >= board.Width && board.Items[index - board.Width] is Wall)
            Fill(canvas, "#98C04F", x, y + 8, Cell, Cell, 0);
    }

    private static void Outline(SKCanvas canvas, Board board, Elevator elevator)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = SKColor.Parse("#9C3F12") };
        canvas.DrawRect(elevator.Corner.X * Cell, (board.Height - elevator.Corner.Y - elevator.Height) * Cell,
            elevator.Width * Cell, elevator.Height * Cell, paint);
    }

    private static void Fill(SKCanvas canvas, string colour, float x, float y, float width, float height, float radius)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(colour) };
        canvas.DrawRoundRect(x, y, width, height, radius, radius, paint);
    }
}
