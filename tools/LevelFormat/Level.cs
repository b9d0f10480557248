namespace LevelFormat;

public enum Difficulty
{
    Regular,
    Hard,
    SuperHard,
}

/// <summary>A level as its text describes it.</summary>
public sealed class Level
{
    public int Number { get; set; }

    public Difficulty Difficulty { get; set; }

    /// <summary>Time for each board when levels are timed.</summary>
    public int Seconds { get; set; }

    /// <summary>The share of first tries that are expected to be won.</summary>
    public float Solved { get; set; } = 1;

    /// <summary>The boards to be played one after another; of each the first try, the first retry and so on.</summary>
    public List<List<Board>> Parts { get; } = [];

    /// <summary>Easier boards for players who keep failing.</summary>
    public List<Board> Relief { get; } = [];

    /// <summary>The retry from which the relief boards are offered.</summary>
    public int ReliefAfter { get; set; }

    public IEnumerable<Board> Boards => Parts.SelectMany(part => part).Concat(Relief);
}
