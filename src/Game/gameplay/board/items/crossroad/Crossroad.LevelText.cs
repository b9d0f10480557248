namespace LevelFormat;

/// <summary><c>1 crossroad RRB</c></summary>
public sealed record Crossroad(Place Exit, IReadOnlyList<int> Queue) : Feeder(Exit, Queue)
{
    public static BlockerText Text { get; } = new(
        "crossroad",
        6,
        (place, words) => words is [var cars] ? new Crossroad(Parse.Next(place, "down"), Parse.Queue(cars)) : null,
        file => new Crossroad(ExitOf(file), QueueOf(file)));

    public override string Words(Place place) => $"crossroad {Letters}";

    public override string Json(Place place) => LevelFile.Tag("CBIM", Members + ",\"BIT\":6");
}
