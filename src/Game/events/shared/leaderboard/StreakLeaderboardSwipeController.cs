using Engine.Animation;
using Engine.Hosting;
using Engine.Rendering;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>
/// The player's own row is lifted into the list's middle and waits there while the list runs below it; the others make room, and it drops
/// into its new place.
/// </summary>
internal sealed class StreakLeaderboardSwipeController(ListView<LeaderboardPlayerViewModel> list)
{
    private const int Medals = 3;

    private static readonly StreakLeaderBoardRankUpAnimationConfig Config = StreakLeaderBoardRankUpAnimationConfig.Default;

    /// <param name="rows">As they are now.</param>
    /// <param name="previousRank">One beyond the last row begins there.</param>
    /// <returns>False: there is no way up, or it was cut short.</returns>
    public async Task<bool> StartRankUpAnimationCall(IReadOnlyList<LeaderboardPlayerViewModel> rows, int previousRank, int previousScore)
    {
        int to = list.IndexOf(row => row.IsMe), from = Math.Min(previousRank, rows.Count) - 1;
        if (to < 0 || from <= to)
            return false;
        using var block = new InputBlock();
        List<LeaderboardPlayerViewModel> shown = [.. rows.Select(row => row.With(row.IsMe ? previousScore : row.Score))];
        PutOwn(shown, to, from, rows);
        bool hasMedal = to < Medals && from > Medals; // from so far below it climbs with the medal that it has won
        if (hasMedal)
            (shown[from].Rank, shown[from].CoinReward) = (to + 1, rows[to].CoinReward);
        list.Fill(shown, at: from);
        await World.Current.Time.Delay(Config.DelayBeforeStartingRankUpAnimation);
        if (list.IsDestroyed)
            return false;

        // Near its top the list can't run: there the row waits half way.
        float middle = to < Medals && from <= Medals + 1 ? (list.PlaceOf(from).Y + list.PlaceOf(to).Y) / 2 : 0;
        var lifted = list.Lift(from);
        var shadow = ShadowOf(lifted);
        var lift = Sequence.On(lifted.Object)
            .Append(lifted.Object.ScaleTo(Config.ScaleUpForUserView, Config.ScaleUpDuration).With(Config.ScaleUpCurve))
            .Join(lifted.Object.MoveLocalYTo(middle, Config.ScaleUpDuration).With(Ease.InOutSine));
        if (!await lift.Wait() || !await Pass(lifted, rows, from, to, previousScore, hasMedal))
            return false;

        var drop = list.Drop(lifted, from, to, Config.MoveBelowElementsDownDuration, Config.PlugInMoveDuration);
        shadow.FadeTo(0, Config.MoveBelowElementsDownDuration + Config.PlugInMoveDuration).OnComplete(shadow.Object.Destroy);
        PutOwn(shown, from, to, rows);
        shown[to].Score = rows[to].Score;
        list.Refresh();
        return await drop.Wait();
    }

    /// <summary>Once the row stands where it belongs.</summary>
    public void Celebrate(int own)
    {
        if (list.ElementAt(own) is not { } row)
            return;
        ViewOf(row).SetAndPlayShineEffect(Config.ShineDuration);
        list.Object.Add(Scatter(row.Size.X).At(0, list.PlaceOf(own).Y));
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.MainScreenLevelChange);
    }

    /// <summary>On the rows over which it flies.</summary>
    private static SpriteRenderer ShadowOf(RowView<LeaderboardPlayerViewModel> lifted)
    {
        const float Drop = 0.32f, Darkness = 0.4f;
        var shadow = Sliced("ui/row", lifted.Element.Size.X - 0.5f, lifted.Element.Size.Y).SpriteRenderer;
        (shadow.Color, shadow.Alpha) = (Color.Hex(0x3A1F52), 0);
        shadow.FadeTo(Darkness, Config.ScaleUpDuration);
        lifted.Object.Add(shadow.Object.At(0, -Drop));
        shadow.Object.SetSiblingIndex(0);
        return shadow;
    }

    /// <summary>The list runs below the row, which counts the ranks that it passes and what they are worth.</summary>
    private Task<bool> Pass(
        RowView<LeaderboardPlayerViewModel> lifted, IReadOnlyList<LeaderboardPlayerViewModel> rows, int from, int to, int previousScore, bool hasMedal)
    {
        float seconds = Config.CalculateScrollDuration(from - to);
        var own = ViewOf(lifted.Element);
        own.UpdateHatCountTween(previousScore, rows[to].Score, seconds);
        if (!hasMedal)
            own.AnimateRankChange(from + 1, to + 1, seconds, rank => rows[rank - 1].CoinReward).With(Config.ScrollEase);
        return list.MoveTo(to, seconds)!.With(Config.ScrollEase).Wait();
    }

    /// <summary>The places keep their ranks and coins, the players between move on by one.</summary>
    private static void PutOwn(
        List<LeaderboardPlayerViewModel> shown, int from, int to, IReadOnlyList<LeaderboardPlayerViewModel> rows)
    {
        var own = shown[from];
        shown.RemoveAt(from);
        shown.Insert(to, own);
        for (int i = 0; i < shown.Count; i++)
            (shown[i].Rank, shown[i].CoinReward) = (i + 1, rows[i].CoinReward);
    }

    private static StreakTournamentLeaderboardUserView ViewOf(UIElement row) => row.Object.Get<StreakTournamentLeaderboardUserView>()!;
}
