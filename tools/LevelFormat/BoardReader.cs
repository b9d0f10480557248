namespace LevelFormat;

/// <summary>Builds a board from its rows of letters and the lines below them.</summary>
internal static class BoardReader
{
    public static Board Read(string seed, string note, List<string> rows, List<string[]> details)
    {
        if (rows.Count == 0)
            throw new FormatException($"board {seed} has no rows");
        var board = new Board(seed, rows[0].Length, rows.Count) { Note = note };
        var marks = new Dictionary<char, Place>();
        for (int line = 0; line < rows.Count; line++)
        {
            if (rows[line].Length != board.Width)
                throw new FormatException($"board {seed}: \"{rows[line]}\" is not as long as the first row");
            for (int x = 0; x < board.Width; x++)
            {
                var place = new Place(x, rows.Count - 1 - line);
                char letter = rows[line][x];
                if (char.IsAsciiDigit(letter))
                {
                    if (!marks.TryAdd(letter, place))
                        throw new FormatException($"board {seed}: {letter} stands there twice");
                }
                else if (letter == '#')
                    board[x, place.Y] = new Wall();
                else if (letter != '.')
                    board[x, place.Y] = Colours.FromLetter(letter) ?? throw new FormatException($"board {seed}: \"{letter}\" means nothing");
            }
        }

        foreach (string[] words in details)
            Detail(board, marks, words);
        if (marks.Count > 0)
            throw new FormatException($"board {seed}: nothing says what {marks.Keys.First()} is");
        return board;
    }

    private static void Detail(Board board, Dictionary<char, Place> marks, string[] words)
    {
        switch (words)
        {
            case ["key", var key, "at", var at]:
                var carrier = Parse.Place(at);
                if (!board.Contains(carrier) || board[carrier.X, carrier.Y] is not Car car)
                    throw new FormatException($"board {board.Seed}: no car at {at} can carry the key");
                board[carrier.X, carrier.Y] = car with { Key = Parse.Number(key) };
                break;
            case ["elevator", var corner, .. var layers] when layers.Length > 0:
                board.Elevators.Add(Elevator(board, Parse.Place(corner), layers));
                break;
            case [[var mark], var word, .. var rest] when BlockerText.All.FirstOrDefault(text => text.Word == word) is { } text:
                if (!marks.Remove(mark, out var place))
                    throw new FormatException($"board {board.Seed}: no {mark} stands in its rows");
                var blocker = text.Read(place, rest) ?? throw Meaningless();
                if (blocker is Feeder feeder && !board.Contains(feeder.Exit))
                    throw new FormatException($"board {board.Seed}: {mark} leads off the board");
                board[place.X, place.Y] = blocker;
                break;
            default:
                throw Meaningless();
        }

        FormatException Meaningless() => new($"board {board.Seed}: \"{string.Join(' ', words)}\" means nothing");
    }

    private static Elevator Elevator(Board board, Place corner, string[] layers)
    {
        string[] first = layers[0].Split('/');
        var (width, height) = (first[0].Length, first.Length);
        if (width == 0 || !board.Contains(corner) || !board.Contains(new(corner.X + width - 1, corner.Y + height - 1)))
            throw new FormatException($"board {board.Seed}: an elevator lies outside");
        return new(corner, width, height, [.. layers.Select(layer =>
        {
            string[] rows = layer.Split('/');
            if (rows.Length != height || rows.Any(row => row.Length != width))
                throw new FormatException($"board {board.Seed}: the elevator's layers differ in size");
            return rows.Reverse().SelectMany(row => row).Select(letter => letter == '.' ? null
                : Colours.FromLetter(letter) ?? throw new FormatException($"board {board.Seed}: \"{letter}\" can't rise")).ToArray();
        })]);
    }
}
