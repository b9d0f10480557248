using Modules.Contexts.Home.WeeklyTournament;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendWeeklyTournamentJoinedEvent()
    {
        var cup = ContextsContainer.Get<WeeklyTournamentService>();
        var players = cup.GetLeaderboardViewModels();
        SendEvent(new Event("weekly_tournament_joined")
            .AddData("total_users", players.Count)
            .AddData("tournament_start_time", cup.GetStartTimeAsUnix())
            .AddData("remaining_duration", cup.GetRemainingSeconds())
            .AddData("real_user_count", players.Count(row => row is { IsBot: false, IsMe: false }))
            .AddData("bot_count", players.Count(row => row.IsBot))
            .AddData("entrance_rank", cup.GetRank()));
    }
}
