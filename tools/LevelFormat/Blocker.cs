using System.Text.Json;

namespace LevelFormat;

/// <summary>Something that a digit in the rows marks, and a line below them explains.</summary>
public abstract record Blocker : Item
{
    /// <summary>It stands there for good and does nothing: the level maker needs to know no more to play with it.</summary>
    public virtual bool IsObstacle => false;

    /// <summary>The line behind its mark, as <see cref="BlockerText"/> reads it.</summary>
    public abstract string Words(Place place);

    /// <summary>Its object in a level file.</summary>
    public abstract string Json(Place place);
}

/// <summary>
/// How a kind of blocker is read. Its file lies with the blocker in the game and belongs to this project: <c>items/*/*.LevelText.cs</c>.
/// </summary>
/// <param name="Word">Its first word in a text.</param>
/// <param name="Number">Its kind in level files.</param>
/// <param name="Read">Understands the words behind the first one, or answers nothing.</param>
public sealed record BlockerText(string Word, int Number, Func<Place, string[], Blocker?> Read, Func<JsonElement, Blocker> FromFile)
{
    public static IReadOnlyList<BlockerText> All { get; } =
    [
        Tunnel.Text,
        Crossroad.Text,
    ];
}

/// <summary>A queue of cars that come out one by one, first to last.</summary>
public abstract record Feeder(Place Exit, IReadOnlyList<int> Queue) : Blocker
{
    protected string Letters => string.Concat(Queue.Select(Colours.Letter));

    /// <summary>What level files say of every queue.</summary>
    protected string Members =>
        "\"BIMS\":" + LevelFile.List(Queue.Select(colour => LevelFile.Write(new Car(colour), default))) + ",\"TBP\":" + LevelFile.Position(Exit);

    /// <summary>A box in a queue opens on its way out.</summary>
    protected static int[] QueueOf(JsonElement feeder) => [.. feeder.GetProperty("BIMS").EnumerateArray()
        .Select(item => (item.TryGetProperty("BIM", out var hidden) ? hidden : item).GetProperty("CRT").GetInt32())];

    protected static Place ExitOf(JsonElement feeder) => LevelFile.PlaceOf(feeder.GetProperty("TBP"));
}
