using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Without a document everything is off.</summary>
public sealed class StreakTournamentConfigModel
{
    public bool IsTournamentEnable { get; set; }

    [Bounds(0, 100_000)]
    public int FirstLevelToShow { get; set; }

    /// <summary>The pegs below the panel at a level's end.</summary>
    public bool IsBannerEnable { get; set; }

    /// <summary>For people: the backend alone decides.</summary>
    public int TournamentDurationInHours { get; set; }

    public TournamentRewards Rewards { get; set; } = new();

    public TournamentMultipliers Multipliers { get; set; } = new();

    /// <summary>The list opens by itself when the player has climbed.</summary>
    public bool ShouldOpenPopUpAutomaticallyOnRankUp { get; set; }

    /// <summary>So many levels lie between that and the last time it was seen.</summary>
    [Bounds(0, 100_000)]
    public int ShowPopUpIntervalOnRankUp { get; set; }
}

/// <summary>Coins.</summary>
public sealed class TournamentRewards
{
    [Bounds(0, 1_000_000)]
    public int FirstRankCoinRewardAmount { get; set; }

    [Bounds(0, 1_000_000)]
    public int SecondRankCoinRewardAmount { get; set; }

    [Bounds(0, 1_000_000)]
    public int ThirdRankCoinRewardAmount { get; set; }

    [Bounds(0, 1_000_000)]
    public int OtherRanksCoinRewardAmount { get; set; }

    /// <summary>The last rank that wins something.</summary>
    public int OtherRanksLimit { get; set; }
}

/// <summary>How many hats a won level brings, by the number of wins in a row.</summary>
public sealed class TournamentMultipliers
{
    [Bounds(0, 1000)]
    public int Multiplier1 { get; set; }

    [Bounds(0, 1000)]
    public int Multiplier2 { get; set; }

    [Bounds(0, 1000)]
    public int Multiplier3 { get; set; }

    [Bounds(0, 1000)]
    public int Multiplier4 { get; set; }

    [Bounds(0, 1000)]
    public int Multiplier5 { get; set; }

    public int[] ToArray() => [Multiplier1, Multiplier2, Multiplier3, Multiplier4, Multiplier5];
}
