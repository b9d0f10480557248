using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Application.Levels;

public enum LevelDifficultyType
{
    Regular = 0,
    Hard = 1,
    SuperHard = 2,
}

/// <summary>Which boards a level offers, and how it presents itself.</summary>
public sealed class LevelConfigModel
{
    private const int LongestSeed = 100;

    /// <summary>For each board of the level its candidates: first try, first retry and so on.</summary>
    public List<List<string>> Seeds { get; set; } = [];

    /// <summary>Relief boards for players who keep failing; only the first list is used.</summary>
    public List<List<string>> DlbSeeds { get; set; } = [];

    /// <summary>The retry from which the relief boards are used.</summary>
    public int DlbCap { get; set; }

    public bool IsHard { get; set; }
    public bool IsSuperHard { get; set; }

    /// <summary>Carried for the level makers; winning pays by difficulty.</summary>
    public RewardModel? DifficultyExtraReward { get; set; }
    public float AvgSolRatio { get; set; }

    /// <summary>Seconds for each board; 0 takes the usual time.</summary>
    public int LevelDuration { get; set; }

    /// <summary>Seeds arrive from outside and become file names: letters, digits, "-" and "_" only.</summary>
    public static bool IsSeed(string? seed) =>
        seed is { Length: > 0 and <= LongestSeed } && seed.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_');

    public LevelDifficultyType GetLevelDifficulty() =>
        IsSuperHard ? LevelDifficultyType.SuperHard : IsHard ? LevelDifficultyType.Hard : LevelDifficultyType.Regular;
}
