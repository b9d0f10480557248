using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>What the rows of all leaderboards look like.</summary>
public sealed class StreakTournamentSpriteConfig
{
    public static readonly StreakTournamentSpriteConfig Default = new();

    public string LeaderboardCompetitorRowBackground { get; init; } = "ui/row";

    public string LeaderboardUserRowBackground { get; init; } = "ui/row-own";

    /// <summary>The bed of the score.</summary>
    public string LeaderboardCompetitorHatBackground { get; init; } = "ui/count";

    public string LeaderboardUserHatBackground { get; init; } = "ui/count-own";

    public string LeaderboardCompetitorRankBackground { get; init; } = "ui/count";

    public string LeaderboardUserRankBackground { get; init; } = "ui/count-own";

    /// <summary>Around the player's own place on the podium.</summary>
    public string DegreeUser { get; init; } = "ui/degree-own";

    public TextStyle CompetitorText { get; init; } = TextLook.Body.Style;

    public TextStyle UserText { get; init; } = TextLook.Plain(0x7A3A10);

    public TextStyle UserHatText { get; init; } = TextLook.Plain(0xFFFFFF);

    /// <summary>Runs over a row that has climbed.</summary>
    public string Shine { get; init; } = "ui/shine";

    public Ease ShineCurve { get; init; } = Ease.InOutSine;
}
