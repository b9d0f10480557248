using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Below the panel at a level's end the hat hops to the next peg, or the wind blows it back to the first.</summary>
public sealed class StreakTournamentBannerView : LevelEndStrip
{
    private readonly StreakTournamentService _tournament = ContextsContainer.Get<StreakTournamentService>();
    private readonly StreakRaceAreYouSureAnimationView _pegs = StreakRaceAreYouSureAnimationView.Create(9.4f);
    private readonly int _from, _to;

    private StreakTournamentBannerView()
    {
        (_from, _to) = (_tournament.GetStreakCountForAnimation() - 1, _tournament.GetStreakCount() - 1);
        _pegs.SetMultipliers(ContextsContainer.Get<StreakTournamentConfigService>().GetTournamentMultipliers().ToArray());
        _pegs.SetPivotToIndex(_from);
    }

    public override Vector2 Size => _pegs.Size;

    /// <summary>None while no tournament runs, and for a win that came before it was known.</summary>
    public static LevelEndStrip? Offer(bool isWon)
    {
        if (!ContextsContainer.Get<StreakLeaderboardStateService>().ShouldShowBanner())
            return null;
        var banner = new StreakTournamentBannerView();
        return isWon && banner._to == 0 ? null : new GameObject("Pegs").Add(banner).With(banner._pegs);
    }

    /// <summary>Back below the screen, for a panel that stays.</summary>
    public Tween Hide()
    {
        const float Below = 5, Seconds = 0.35f;
        return Object.MoveLocalYTo(Transform.LocalPosition.Y - Below, Seconds).With(Ease.InBack);
    }

    protected override void Play()
    {
        _pegs.PlayMultiplierIndexMoveAnimation(_from, _to, loop: false);
        _tournament.ResetStreakCountForAnimation();
    }
}
