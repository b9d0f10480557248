using Modules.Contexts.Home.CanyonRoad;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static CanyonRoadService Race => ContextsContainer.Get<CanyonRoadService>();

    public void SendCanyonRoadJoinedEvent() => SendEvent(RaceEvent("canyon_road_joined")
        .AddData("current_step", Race.GetScore())
        .AddData("remaining_duration", Race.GetRemainingSeconds())
        .AddData("progress", Progress));

    public void SendCanyonRoadImpression(CanyonRoadImpressionSource impressionSource) => SendEvent(
        RaceStep(new Event("canyon_road_screen_impression").AddData("impression_source", impressionSource.ToString())
            .AddData("tournament_id", Race.GetTournamentId())
            .AddData("start_time", Race.GetStartTimeAsUnix())
            .AddData("remaining_duration", Race.GetRemainingSeconds())));

    public void SendCanyonRoadJoinImpression(CanyonRoadImpressionSource impressionSource) => SendEvent(
        RaceStep(RaceEvent("canyon_road_join_impression")
            .AddData("remaining_duration", Race.GetRemainingSeconds())
            .AddData("impression_source", impressionSource.ToString())));

    /// <summary>The wait is counted from the next start, so it is negative until then.</summary>
    public void SendCanyonRoadWaitImpression() => SendEvent(new Event("canyon_road_wait_impression")
        .AddData("remaining_penalty_duration", (TimeProvider.UtcNow - Race.GetNextTournamentStartTime()).TotalSeconds)
        .AddData("progress", Progress));

    public void SendCanyonRoadInfoImpression() => SendEvent(
        RaceStep(RaceEvent("canyon_road_info_impression").AddData("remaining_duration", Race.GetRemainingSeconds())));

    public void SendCanyonRoadLost() => SendEvent(RaceEvent("canyon_road_lost")
        .AddData("remaining_duration", Race.GetRemainingSeconds())
        .AddData("lost_step", Race.GetMaxScoreReached())
        .AddData("progress", Progress));

    public void SendCanyonRoadWon() => SendEvent(RaceEvent("canyon_road_won")
        .AddData("end_time", Race.GetEndTimeAsUnix())
        .AddData("remaining_duration", Race.GetRemainingSeconds())
        .AddData("progress", Progress)
        .AddData("winner_count", Race.GetWinnerCount())
        .AddData("earned_coins", Race.GetPlayerReward()?.Amount ?? 0));

    private static Event RaceEvent(string name) => new Event(name)
        .AddData("tournament_id", Race.GetTournamentId())
        .AddData("start_time", Race.GetStartTimeAsUnix());

    private static Event RaceStep(Event report) => report
        .AddData("current_step", Race.GetScore())
        .AddData("progress", Progress);
}
