using System.Globalization;

namespace LevelFormat;

public sealed class LevelTextException(string message) : Exception(message);

/// <summary>Reads a level's text; docs/levels.md describes it.</summary>
public sealed class LevelReader
{
    private readonly Level _level = new();
    private readonly List<string> _rows = [];
    private readonly List<string[]> _details = [];
    private List<Board>? _boards;
    private (string Seed, string Note)? _board;

    /// <summary>All levels of a folder in their order. A level's number is its file's name.</summary>
    public static List<Level> ReadFolder(string folder) =>
        [.. Directory.GetFiles(folder, "*.txt").Select(ReadFile).OrderBy(level => level.Number)];

    public static Level ReadFile(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path);
        if (!int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            throw new LevelTextException($"{path}: a level's file is named by its number.");
        return Read(File.ReadAllText(path), number, Path.GetFileName(path));
    }

    public static Level Read(string text, int number, string file)
    {
        var reader = new LevelReader();
        reader._level.Number = number;
        int line = 0;
        try
        {
            foreach (string raw in text.Split('\n'))
            {
                line++;
                reader.Line(raw);
            }

            reader.EndBoard();
            if (reader._level.Parts.Count == 0)
                throw new FormatException("the level has no boards");
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new LevelTextException($"{file}, line {line}: {e.Message}");
        }

        return reader._level;
    }

    private void Line(string raw)
    {
        int comment = raw.IndexOf("//", StringComparison.Ordinal);
        string[] words = (comment < 0 ? raw : raw[..comment]).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        string note = comment < 0 ? "" : raw[(comment + 2)..].Trim();
        switch (words)
        {
            case []:
                break;
            case ["difficulty", var value]:
                _level.Difficulty = Parse.Difficulty(value);
                break;
            case ["seconds", var value]:
                _level.Seconds = Parse.Number(value);
                break;
            case ["solved", var value]:
                _level.Solved = float.Parse(value, CultureInfo.InvariantCulture);
                break;
            case ["part", var value]:
                EndBoard();
                if (Parse.Number(value) != _level.Parts.Count + 1)
                    throw new FormatException($"part {_level.Parts.Count + 1} should come here");
                _level.Parts.Add(_boards = []);
                break;
            case ["relief", "after", var value]:
                EndBoard();
                _level.ReliefAfter = Parse.Number(value);
                _boards = _level.Relief;
                break;
            case ["board", var seed]:
                EndBoard();
                if (_boards is null)
                    throw new FormatException("a board belongs under \"part 1\" or \"relief after 3\"");
                _board = (seed, note);
                break;
            case [var row] when _board is not null && _details.Count == 0:
                _rows.Add(row);
                break;
            case [_, _, ..] when _board is not null:
                _details.Add(words);
                break;
            default:
                throw new FormatException($"\"{raw.Trim()}\" means nothing here");
        }
    }

    private void EndBoard()
    {
        if (_board is not { } board)
            return;
        _boards!.Add(BoardReader.Read(board.Seed, board.Note, _rows, _details));
        _board = null;
        _rows.Clear();
        _details.Clear();
    }
}
