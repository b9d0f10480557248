namespace LevelFormat;

/// <summary>One letter for each car colour; the same letter in lower case is a box that hides such a car.</summary>
public static class Colours
{
    /// <summary>Red, blue, yellow, green, violet, orange, pink, navy, turquoise, maroon.</summary>
    public const string Letters = "RBYGVOPNTM";

    public static char Letter(int colour) => Letters[colour];

    public static Item? FromLetter(char letter) => Letters.IndexOf(letter) is var colour and >= 0 ? new Car(colour)
        : Letters.IndexOf(char.ToUpperInvariant(letter)) is var hidden and >= 0 ? new Box(hidden)
        : null;
}
