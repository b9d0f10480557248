using Modules.Contexts.Home.Events;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadModel
{
    /// <summary>None: the player is in no race.</summary>
    public CanyonRoadCacheModel? CanyonRoadCache { get; set; }

    public CanyonRoadSyncModel CanyonRoadSyncModel { get; set; } = new();

    /// <summary>The player has seen the offer since the last race. It doesn't open by itself again.</summary>
    public bool IsJoinPopupIntroduced { get; set; }
}

public sealed class CanyonRoadSyncModel
{
    public bool IsEventIntroducedEverInLifeTime { get; set; }

    [Bounds(0, 1_000_000)]
    public int WinRecord { get; set; }
}

/// <summary>The race that the player is in.</summary>
public sealed class CanyonRoadCacheModel : IRun
{
    public const int Fallen = -1;

    public string TournamentId { get; set; } = "";

    public long StartTime { get; set; }

    public long FinishTime { get; set; }

    public bool IsFinished { get; set; }

    /// <summary>The player has seen how it ended. The backend may not know yet.</summary>
    public bool IsClaimedLocally { get; set; }

    /// <summary>The share is in the inventory; saved in the same moment as the coins.</summary>
    public bool IsRewardGiven { get; set; }

    /// <summary>The rock that the player stands on; -1 in the sea.</summary>
    [Bounds(Fallen, CanyonRoadService.TopStep)]
    public int Score { get; set; }

    /// <summary>The highest rock, also after a fall.</summary>
    [Bounds(0, CanyonRoadService.TopStep)]
    public int MaxScoreReached { get; set; }

    /// <summary>The rock on which the player last saw himself.</summary>
    [Bounds(Fallen, CanyonRoadService.TopStep)]
    public int LastSeenScore { get; set; }

    public bool IsIntroduced { get; set; }

    /// <summary>By the number of the rock.</summary>
    public Dictionary<string, CanyonRoadUserDetailsByStepsCacheModel> CanyonRoadUserDetailsBySteps { get; set; } = [];

    public Dictionary<string, string> PlayerImages { get; set; } = [];

    string IRun.EventId => TournamentId;

    bool IRun.IsSettled => IsClaimedLocally;
}

/// <summary>Who has reached one rock. The lists name others, and only as many as have a seat.</summary>
public sealed class CanyonRoadUserDetailsByStepsCacheModel
{
    public List<string> AllUserIds { get; set; } = [];

    public List<string> LoserUserIds { get; set; } = [];

    /// <summary>With the player.</summary>
    [Bounds(0, 1_000_000)]
    public int TotalUserCount { get; set; }
}

/// <summary>One player as the race shows him. The own one has no id: his picture is that of the profile.</summary>
public sealed record CanyonRoadLeaderboardPlayerViewModel(string UserId, string ImageID, string ImageUrl, bool IsMe)
{
    public static CanyonRoadLeaderboardPlayerViewModel Own { get; } = new("", "", "", true);
}
