/*
 * Builds the two faces of the tournament list, one for while it runs and one for when it is over.
 * The base constructor lays out the boards and the list, and each subclass then adds its own
 * things to the same Object. The constructors ask for no standings: Refresh does, and can be
 * called again when they change. The result view claims nothing itself, as its button only sends a
 * signal that leads on to the claim.
 */
using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Sound;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>What lies on the beach: boards with the list, and what belongs to it.</summary>
internal abstract class StreakLeaderboardView
{
    private const float Margin = 0.25f, Deep = 30; // deeper than any window

    private readonly StreakTournamentService _tournament;

    /// <param name="top">Where the boards begin.</param>
    /// <param name="height">Of the list on them.</param>
    protected StreakLeaderboardView(StreakTournamentService tournament, float top, float height)
    {
        _tournament = tournament;
        Ranks = LeaderboardView.Create(
            9.7f, height, new LeaderboardLook { ScoreIcon = "events/hats/hat", ShowsZero = true, TryAgain = tournament.TryFetchCurrentEvent },
            new ListOptions { GrowsWithWindow = true, Fade = "events/hats/deck-fade" });
        // Both are placed by their centres. With top 2.9 and height 12.1 the deck's centre is at
        // -12.1 and its upper edge at 2.9, and the list begins a margin lower, at 2.65.
        Object.Add(
            new GameObject("Deck").At(0, top - Deep / 2).With(Sliced("events/hats/deck", 10.2f, Deep)),
            new GameObject("Ranks").At(0, top - Margin - height / 2).With(Ranks));
    }

    public GameObject Object { get; } = new("View");

    public LeaderboardView Ranks { get; }

    /// <summary>The list stays where it is.</summary>
    public void Refresh() => Ranks.Show(_tournament.GetLeaderboard(), LeaderboardFace.NoConnection);
}

/// <summary>The parade runs: the pegs say what the next win brings.</summary>
internal sealed class StreakLeaderboardInProgressView : StreakLeaderboardView
{
    public StreakLeaderboardInProgressView(StreakTournamentService tournament, StreakTournamentConfigService config)
        : base(tournament, top: 2.9f, height: 12.1f)
    {
        var pegs = StreakRaceAreYouSureAnimationView.Create();
        pegs.SetMultipliers(config.GetTournamentMultipliers().ToArray());
        // The streak counts wins from 1 and the pegs count from 0: four wins in a row mean index
        // 3.
        pegs.SetPivotToIndex(tournament.GetStreakCount() - 1);
        Object.Add(new GameObject("Pegs").At(0, 4).With(pegs));
    }
}

/// <summary>It is over: the player's rank, what it wins, and the way to the next one.</summary>
internal sealed class StreakLeaderboardResultView : StreakLeaderboardView
{
    private const float PanelTop = -2.7f, Deep = 30, Beyond = 1;

    private readonly StreakTournamentService _tournament;

    public StreakLeaderboardResultView(
        StreakTournamentService tournament, StreakLeaderboardStateService state, StreakTournamentConfigService config)
        : base(tournament, top: 3.9f, height: 5.6f)
    {
        _tournament = tournament;
        // Decides the whole face: an amount or a line of text, petals or none, and what Continue
        // passes on. The first reward is read only when this is true.
        bool hasPrize = tournament.TryGetTournamentReward(out var rewards);
        // Wider than the view by Beyond on each side, which keeps the panel's side borders out of
        // sight.
        var panel = Filling(Sliced("ui/panel", View.X + 2 * Beyond, Deep), isHigh: false);
        var hat = Icon("events/hats/hat", 2.4f);
        var rank = Text(string.Create(CultureInfo.InvariantCulture, $"#{state.GetRank()}"), TextLook.Headline);
        UIElement prize = hasPrize
            ? Amount("icons/coin", Number(rewards[0].Amount))
            : Text(string.Create(CultureInfo.InvariantCulture, $"The first {config.GetTournamentConfig().Rewards.OtherRanksLimit} win coins."));
        var next = MainButton("Continue", () => Continue(hasPrize ? rewards[0] : null));
        Object.Add(new GameObject("Result").With(new LowerEdgeKeeper()).Add(
            new GameObject("Panel").At(0, PanelTop - Deep / 2).With(panel),
            new GameObject("Hat").At(0, PanelTop - 0.05f).With(hat),
            new GameObject("Rank").At(0, -4.55f).With(rank),
            new GameObject("Prize").At(0, -6).With(prize),
            new GameObject("Continue").At(0, -7.75f).With(next)));
        Arrive(hat.Object, rank.Object, prize.Object, hasPrize);
    }

    /// <summary>The hat falls onto the panel's edge, and out pop rank and prize.</summary>
    private void Arrive(GameObject hat, GameObject rank, GameObject prize, bool hasPrize)
    {
        // The hat lands at At + Fall, 0.75 s, and the rest is timed from there: the rank grows
        // until 1.05 s, the prize from 0.9 to 1.2 s.
        const float At = 0.4f, Fall = 0.35f;
        // The starting values are set at once. Otherwise hat, rank and prize would stand in place
        // during the 0.4 s before the fall.
        hat.At(0, 9);
        rank.Scaled(0);
        prize.Scaled(0);
        var motion = Sequence.On(Object)
            .Insert(At, hat.MoveLocalYTo(0, Fall).With(Ease.InQuad))
            .Insert(At + Fall, hat.ScaleTo(new Vector3(1.15f, 0.8f, 1), 0.08f).With(Ease.OutQuad))
            .Insert(At + Fall + 0.08f, hat.ScaleTo(1, 0.25f).With(Ease.OutBack))
            .Insert(At + Fall, rank.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Insert(At + Fall + 0.15f, prize.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .InsertCall(At + Fall, () => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp));
        if (hasPrize)
            motion.InsertCall(At + Fall, () => Object.Add(Petals()));
    }

    /// <summary>
    /// OpenStreakLeaderBoardPopupCommand listens while its popup is open, closes the popups and
    /// then runs the claim. Without a prize null is sent, and the claim still follows.
    /// </summary>
    private void Continue(RewardModel? prize) =>
        SignalBus.Get<OpenClaimStreakTournamentPopupSignal>().Invoke(prize, Object.Transform.Position);
}
