namespace Modules.Contexts.Application.Backend.Local;

/// <param name="Picture">The id of a built-in picture: "1" to "9" or "0".</param>
public sealed record OtherPlayer(string PublicId, string Name, string Picture)
{
    private const string NotToBeChosen = "67890";

    /// <summary>Nobody meets himself: whoever looks like the one who asks wears a picture that players can't choose.</summary>
    public string PictureFor(BackendPlayer player) =>
        Picture == (player.Picture.Length > 0 ? player.Picture : "1") ? $"{NotToBeChosen[PublicId[^2] % NotToBeChosen.Length]}" : Picture;
}

/// <summary>The other players of all leaderboards and races: always the same people, so that one meets old friends.</summary>
public static class Cast
{
    private const int Pictures = 10;
    private const double Scale = 300, Spread = 1.8, SpreadAYear = 0.1;
    private const double HourOfPlay = 1 / 24.0;

    private static readonly DateTime Beginning = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    // Short enough for the narrowest row.
    private static readonly string[] Names =
    [
        "Alma", "Bruno", "Carla", "Dario", "Edda", "Fabio", "Greta", "Hugo", "Ilka", "Jonas", "Kaia", "Leon", "Mira", "Nils", "Oona", "Pavel",
        "Quinn", "Rosa", "Sami", "Tilda", "Ugo", "Vera", "Wim", "Xenia", "Yuna", "Zeno", "Aino", "Basil", "Cleo", "Dina", "Emil", "Flora",
        "Gino", "Hana", "Ivo", "Jill", "Kemal", "Luna", "Marco", "Nadia", "Otto", "Pia", "Remy", "Sofie", "Theo", "Uma", "Vito", "Wanda",
        "Yara", "Zoe", "Anouk", "Benno", "Celia", "Dmitri", "Elif", "Finn", "Gala", "Hedda", "Iker", "Jarek", "Kofi", "Lotte", "Mateo", "Noor",
        "Olga", "Pim", "Rafa", "Selma", "Tariq", "Ulla", "Viggo", "Yves", "Amira", "Bo", "Chiara", "Deniz", "Esme", "Farid", "Gwen", "Henk",
        "Ines", "Joao", "Kira", "Lars", "Mila", "Nico", "Orla", "Petra", "Rune", "Suki", "Tomas", "Vilma", "Willow", "Yusuf", "Zita", "Arlo",
        "Bibi", "Cosmo", "Dora", "Enzo",
    ];

    public static IReadOnlyList<OtherPlayer> All { get; } = [.. Names.Select((name, index) => Player(index, name))];

    /// <summary>All players of the world, who also have a level: those above, and so many more whom one meets nowhere else.</summary>
    public static IReadOnlyList<OtherPlayer> World { get; } =
        [.. All, .. Enumerable.Range(Names.Length, 900).Select(index => Player(index, NameOf(index)))];

    /// <summary>Who takes part in one run of an event: the same ones whenever it is asked.</summary>
    public static List<OtherPlayer> Of(EventWindow run, int count)
    {
        var players = All.ToArray();
        ChanceOf(run.Id).Shuffle(players);
        return [.. players.Take(count)];
    }

    /// <summary>
    /// What somebody has collected up to now. It follows from event, player and time alone and only ever grows. Each of them began on a day
    /// of their own, up to a run's length before it, so that whoever is new has somebody to overtake with nearly every win; they play for
    /// an hour a day, some of them while he does, and end somewhere below the most that is possible.
    /// </summary>
    public static int ScoreOf(OtherPlayer player, EventWindow run, DateTime now, int most)
    {
        var chance = ChanceOf(run.Id + player.PublicId);
        int total = (int)(most * chance.NextDouble() * chance.NextDouble() + 0.5); // most people play a little, few play a lot
        double days = (run.End - run.Start).TotalDays, passed = (now - run.Start).TotalDays;
        double first = -days * chance.NextDouble(), hour = (1 - HourOfPlay) * chance.NextDouble();
        int score = 0;
        for (int i = 0; i < total; i++)
        {
            double day = Math.Floor(first + (days - first) * chance.NextDouble());
            if (day + hour + HourOfPlay * chance.NextDouble() < passed)
                score++;
        }

        return score;
    }

    /// <summary>How many steps somebody gets ahead in a race that ends with the first fall. Each step is passed with this chance.</summary>
    public static int StepsOf(OtherPlayer player, EventWindow run, int steps, double chance)
    {
        var luck = ChanceOf(run.Id + player.PublicId);
        int passed = 0;
        while (passed < steps && luck.NextDouble() < chance)
            passed++;
        return passed;
    }

    /// <summary>
    /// The level that somebody has reached, which only ever grows. The lower, the closer they lie together, so that nearly every win passes
    /// somebody.
    /// </summary>
    public static int LevelOf(OtherPlayer player, DateTime now)
    {
        double years = Math.Max(0, (now - Beginning).TotalDays / 365);
        double talent = ChanceOf(player.PublicId).NextDouble();
        return 1 + (int)(Scale * (Math.Exp(talent * (Spread + SpreadAYear * years)) - 1));
    }

    /// <summary>Chance that is the same at every start, for whatever else a part has to decide about a run or a player.</summary>
    public static Random ChanceOf(string what)
    {
        uint hash = 2166136261; // the text's own hash is another one in every run of the program
        foreach (char letter in what)
            hash = (hash ^ letter) * 16777619;
        return new Random((int)hash);
    }

    private static OtherPlayer Player(int index, string name) => new($"cast-{index}", name, $"{(index + 1) % Pictures}");

    /// <summary>Each turn through the names writes them in another way.</summary>
    private static string NameOf(int index)
    {
        string name = Names[index % Names.Length], other = Names[index * 7 % Names.Length];
        return (index / Names.Length) switch
        {
            1 => $"{name} {other[0]}.",
            2 => name.ToLowerInvariant() + (index * 37 % 90 + 10),
            3 => $"{name}cat",
            4 => $"{name}{name[^1]}{name[^1]}",
            5 => $"Big{name}",
            6 => $"{name}_{other[0]}",
            7 => $"{name}2000",
            8 => $"Dr.{name}",
            _ => $"{name}!",
        };
    }
}
