using System.Globalization;

namespace LevelFormat;

internal static class Parse
{
    public static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
        ? number : throw new FormatException($"\"{text}\" is no number");

    public static Place Place(string text) => text.Split(',') is [var x, var y]
        ? new(Number(x), Number(y)) : throw new FormatException($"\"{text}\" is no place: write column,row such as 3,0");

    public static Difficulty Difficulty(string text) => text switch
    {
        "regular" => LevelFormat.Difficulty.Regular,
        "hard" => LevelFormat.Difficulty.Hard,
        "super-hard" => LevelFormat.Difficulty.SuperHard,
        _ => throw new FormatException($"\"{text}\" is no difficulty: regular, hard or super-hard"),
    };

    /// <summary>The waiting cars of a tunnel or a crossroad.</summary>
    public static int[] Queue(string letters) => [.. letters.Select(letter =>
        Colours.FromLetter(letter) is Car car ? car.Colour : throw new FormatException($"\"{letter}\" is no car colour"))];

    /// <summary>The cell beside it.</summary>
    public static Place Next(LevelFormat.Place place, string way) => way switch
    {
        "up" => new(place.X, place.Y + 1),
        "down" => new(place.X, place.Y - 1),
        "left" => new(place.X - 1, place.Y),
        "right" => new(place.X + 1, place.Y),
        _ => throw new FormatException($"\"{way}\" is no way: up, down, left or right"),
    };
}
