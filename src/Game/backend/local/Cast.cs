namespace Modules.Contexts.Application.Backend.Local;

/// <param name="Picture">The id of a built-in picture.</param>
public sealed record OtherPlayer(string PublicId, string Name, string Picture);

/// <summary>The other players of all leaderboards and races: always the same people, so that one meets old friends.</summary>
public static class Cast
{
    private const int Pictures = 5;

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

    public static IReadOnlyList<OtherPlayer> All { get; } =
        [.. Names.Select((name, index) => new OtherPlayer($"cast-{index}", name, $"{index % Pictures + 1}"))];

    /// <summary>Who takes part in one run of an event: the same ones whenever it is asked.</summary>
    public static List<OtherPlayer> Of(EventWindow run, int count)
    {
        var players = All.ToArray();
        ChanceOf(run.Id).Shuffle(players);
        return [.. players.Take(count)];
    }

    /// <summary>
    /// What somebody has collected up to now. It follows from event, player and time alone and only ever grows: each of them plays at
    /// moments of their own and ends somewhere below the most that is possible.
    /// </summary>
    public static int ScoreOf(OtherPlayer player, EventWindow run, DateTime now, int most)
    {
        var chance = ChanceOf(run.Id + player.PublicId);
        int total = (int)(most * chance.NextDouble() * chance.NextDouble() + 0.5); // most people play a little, few play a lot
        double passed = (now - run.Start) / (run.End - run.Start);
        int score = 0;
        for (int i = 0; i < total; i++)
            if (chance.NextDouble() < passed)
                score++;
        return score;
    }

    /// <summary>Chance that is the same at every start, for whatever else a part has to decide about a run or a player.</summary>
    public static Random ChanceOf(string what)
    {
        uint hash = 2166136261; // the text's own hash is another one in every run of the program
        foreach (char letter in what)
            hash = (hash ^ letter) * 16777619;
        return new Random((int)hash);
    }
}
