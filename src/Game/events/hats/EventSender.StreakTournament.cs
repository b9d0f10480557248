using System.Globalization;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.StreakTournament;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static StreakTournamentService Streaks => ContextsContainer.Get<StreakTournamentService>();

    public void SendStreakTournamentJoinedEvent() =>
        SendEvent(Tournament("streak_tournament_joined").AddData("entrance_rank", Streaks.Leaderboard?.Players.Own()?.Rank ?? 0));

    public void SendStreakLeaderboardImpressionEvent(StreakTournamentOpenedSource source) => SendEvent(
        Tournament("streak_leaderboard_impression", ("impression_source", source.ToString())).AddValueOfFeature(StreakTournaments.StepValue));

    public void SendStreakInfoImpressionEvent() => SendEvent(new Event("streak_info_impression"));

    public void SendStreakTournamentFinishedEvent(List<RewardModel> rewardData) => SendEvent(
        Tournament("streak_tournament_finished").AddValueOfFeature(StreakTournaments.StepValue).AddDatas(RewardAmounts.Of(rewardData)));

    /// <param name="levelIds">One for each of its boards.</param>
    public void SendTireCollectedEvent(IReadOnlyList<string> levelIds, int progress) => SendEvent(new Event("tire_collected")
        .AddDatas(levelIds.Select((id, index) => new KeyValuePair<string, object>(
            string.Create(CultureInfo.InvariantCulture, $"level_id_split_{index + 1}"), id)))
        .AddData("progress", progress)
        .AddValueOfFeature(StreakTournaments.StepValue));

    private static Event Tournament(string name, params ReadOnlySpan<(string Name, object Value)> first)
    {
        var report = new Event(name);
        foreach (var (key, value) in first)
            report.AddData(key, value);
        var players = Streaks.Leaderboard?.Players ?? [];
        return report
            .AddData("total_users", players.Count)
            .AddData("tournament_start_time", Streaks.GetStartTimeAsUnix())
            .AddData("remaining_duration", Streaks.GetRemainingSeconds())
            .AddData("real_user_count", players.Count(row => row is { IsBot: false, IsMe: false }))
            .AddData("bot_count", players.Count(row => row.IsBot));
    }
}
