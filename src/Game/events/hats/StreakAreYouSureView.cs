/*
 * Asks for confirmation with a picture of what is at stake: the hat leaving its peg for the first
 * one, over and over. Initialize must run before ShouldShow and Show, which use the services it
 * fetches. Build places the pegs in the picture, and Show gives them their multipliers and starts
 * the motion.
 */
using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>A lost level blows the hat back to the first peg.</summary>
public sealed class StreakAreYouSureView : AreYouSureContainer
{
    private const float Promenade = 4;

    private readonly StreakRaceAreYouSureAnimationView _pegs = StreakRaceAreYouSureAnimationView.Create(7.4f);
    private StreakTournamentService _tournament = null!;
    private StreakLeaderboardStateService _state = null!;

    public override string Title => "Streak lost?";

    public override Flow Build(Mood mood) => Column(
        BeachPicture.Create(new Vector2(ContentWidth, PictureHeight), Promenade, new GameObject("Pegs").At(0, -0.95f).With(_pegs)),
        Text("The wind will take your streak."),
        Note("Your next win counts x1 again."));

    public override void Initialize()
    {
        _tournament = ContextsContainer.Get<StreakTournamentService>();
        _state = ContextsContainer.Get<StreakLeaderboardStateService>();
    }

    public override bool ShouldShow() => _state.IsInProgress() && _tournament.GetStreakCountForAnimation() > 1;

    public override Task<bool> Show()
    {
        var answer = base.Show();
        _pegs.SetMultipliers(ContextsContainer.Get<StreakTournamentConfigService>().GetTournamentMultipliers().ToArray());
        // A streak of 3 stands on index 2, so the hat goes from 2 to 0. ShouldShow rules out a
        // streak of 1, where both ends would be the same.
        _pegs.PlayMultiplierIndexMoveAnimation(_tournament.GetStreakCountForAnimation() - 1, 0, loop: true);
        return answer;
    }
}
