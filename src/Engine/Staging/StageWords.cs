using System.Globalization;
using Engine.Input;

namespace Engine.Staging;

/// <summary>One line of a script, taken apart.</summary>
internal sealed class StageWords
{
    private readonly string[] _words;

    public StageWords(string line) =>
        _words = line.TrimStart().StartsWith('#') ? [] : line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public string Verb => _words.Length == 0 ? "" : _words[0];

    /// <summary>Behind the verb.</summary>
    public int Count => _words.Length - 1;

    public string Text(int index) =>
        index + 1 < _words.Length ? _words[index + 1] : throw new StageException($"a value is missing behind \"{_words[^1]}\"");

    /// <summary>All behind the verb.</summary>
    public string Rest => string.Join(' ', _words[1..]);

    public double Number(int index) =>
        double.TryParse(Text(index), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number)
            ? number
            : throw new StageException($"\"{Text(index)}\" is no number");

    public int Whole(int index) =>
        int.TryParse(Text(index), CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new StageException($"\"{Text(index)}\" is no whole number");

    /// <summary>Such as 30s, 10m, 3h or 2d.</summary>
    public TimeSpan Span(int index)
    {
        string text = Text(index);
        int seconds = text[^1] switch { 's' => 1, 'm' => 60, 'h' => 3600, 'd' => 24 * 3600, _ => 0 };
        return seconds > 0 && int.TryParse(text[..^1], NumberStyles.None, CultureInfo.InvariantCulture, out int count)
            ? TimeSpan.FromSeconds((double)count * seconds)
            : throw new StageException($"\"{text}\" is no time such as 30s, 10m, 3h or 2d");
    }

    public Key Key(int index) =>
        Enum.TryParse<Key>(Text(index), ignoreCase: true, out var key) && Enum.IsDefined(key)
            ? key
            : throw new StageException($"there is no key \"{Text(index)}\"");
}
