using System.Globalization;
using System.Text;

namespace LevelFormat;

/// <summary>Writes the text that <see cref="LevelReader"/> reads.</summary>
public static class LevelWriter
{
    public static string Write(Level level)
    {
        var text = new StringBuilder();
        if (level.Difficulty != Difficulty.Regular)
            text.Append(level.Difficulty == Difficulty.Hard ? "difficulty hard\n" : "difficulty super-hard\n");
        text.Append(CultureInfo.InvariantCulture, $"seconds {level.Seconds}\nsolved {level.Solved:0.##}\n");
        for (int part = 0; part < level.Parts.Count; part++)
        {
            text.Append(CultureInfo.InvariantCulture, $"\npart {part + 1}\n");
            foreach (var board in level.Parts[part])
                Write(text, board);
        }

        if (level.Relief.Count > 0)
        {
            text.Append(CultureInfo.InvariantCulture, $"\nrelief after {level.ReliefAfter}\n");
            foreach (var board in level.Relief)
                Write(text, board);
        }

        return text.ToString();
    }

    private static void Write(StringBuilder text, Board board)
    {
        text.Append("\nboard ").Append(board.Seed).Append(board.Note.Length > 0 ? "  // " + board.Note : "").Append('\n');
        var details = new StringBuilder();
        int marks = 0;
        for (int y = board.Height - 1; y >= 0; y--)
        {
            for (int x = 0; x < board.Width; x++)
                text.Append(Letter(board[x, y], new(x, y), details, ref marks));
            text.Append('\n');
        }

        text.Append(details);
        foreach (var elevator in board.Elevators)
        {
            text.Append(CultureInfo.InvariantCulture, $"elevator {elevator.Corner.X},{elevator.Corner.Y}");
            foreach (var layer in elevator.Layers)
                text.Append(' ').AppendJoin('/', layer.Chunk(elevator.Width).Reverse().Select(row => string.Concat(row.Select(Letter))));
            text.Append('\n');
        }
    }

    private static char Letter(Item? item, Place place, StringBuilder details, ref int marks)
    {
        if (item is Car { Key: > 0 } car)
            details.Append(CultureInfo.InvariantCulture, $"key {car.Key} at {place.X},{place.Y}\n");
        if (item is not Blocker blocker)
            return Letter(item);
        char mark = (char)('1' + marks++);
        details.Append($"{mark} {blocker.Words(place)}\n");
        return mark;
    }

    private static char Letter(Item? item) => item switch
    {
        null => '.',
        Car car => Colours.Letter(car.Colour),
        Box box => char.ToLowerInvariant(Colours.Letter(box.Colour)),
        Wall => '#',
        _ => throw new ArgumentException($"no letter stands for {item}"),
    };
}
