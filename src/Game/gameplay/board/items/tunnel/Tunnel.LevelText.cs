using System.Text.Json;

namespace LevelFormat;

/// <summary><c>1 tunnel down RRB</c> or <c>1 tunnel down RRB curtain 2 key 1</c></summary>
public sealed record Tunnel(Place Exit, IReadOnlyList<int> Queue, Curtain? Curtain = null) : Feeder(Exit, Queue)
{
    public static BlockerText Text { get; } = new("tunnel", 3, Read, FromFile);

    public override string Words(Place place)
    {
        string way = (Exit.X - place.X, Exit.Y - place.Y) switch { (0, 1) => "up", (0, -1) => "down", (-1, 0) => "left", _ => "right" };
        return $"tunnel {way} {Letters}{(Curtain is null ? "" : LevelFile.Text($" curtain {Curtain.Length} key {Curtain.Key}"))}";
    }

    public override string Json(Place place) => LevelFile.Tag("TBIM", Members + (Curtain is null ? "" : ",\"TCM\":" + LevelFile.Tag("TCM",
        LevelFile.Text($"\"CL\":{Curtain.Length},\"CBP\":") + LevelFile.List(Board.Covered(place, this).Select(LevelFile.Position))
        + LevelFile.Text($",\"KI\":{Curtain.Key}"))) + ",\"BIT\":3");

    private static Tunnel? Read(Place place, string[] words) => words switch
    {
        [var way, var cars] => new(Parse.Next(place, way), Parse.Queue(cars)),
        [var way, var cars, "curtain", var length, "key", var key] =>
            new(Parse.Next(place, way), Parse.Queue(cars), new(Parse.Number(length), Parse.Number(key))),
        _ => null,
    };

    private static Tunnel FromFile(JsonElement file) => new(ExitOf(file), QueueOf(file),
        file.TryGetProperty("TCM", out var curtain) ? new(curtain.GetProperty("CBP").GetArrayLength(), curtain.GetProperty("KI").GetInt32()) : null);
}

/// <summary>Hangs over the cells below its tunnel.</summary>
public sealed record Curtain(int Length, int Key);
