using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static BroomStreakService Streak => ContextsContainer.Get<BroomStreakService>();

    public void SendBroomStreakStarted() => SendEvent(new Event("sky_lift_joined")
        .AddData("tournament_id", Streak.GetTournamentId())
        .AddData("max_step_streak", Streak.GetMaxStepStreak())
        .AddData("start_time", Streak.GetStartTimeAsUnix())
        .AddData("remaining_duration", Streak.GetRemainingSeconds())
        .AddData("progress", Progress));

    public void SendBroomStreakImpression(BroomStreakSource source) => SendEvent(new Event("sky_lift_impression")
        .AddData("impression_source", source.ToString())
        .AddData("tournament_id", Streak.GetTournamentId())
        .AddData("remaining_duration", Streak.GetRemainingSeconds())
        .AddData("current_streak", Streak.GetWinCount())
        .AddData("progress", Progress)
        .AddData("max_streak_current_tower", Streak.GetMaxWinCount()));

    public void SendBroomStreakInfoImpression() => SendEvent(new Event("sky_lift_info_impression")
        .AddData("tournament_id", Streak.GetTournamentId())
        .AddData("current_streak", Streak.GetWinCount())
        .AddData("progress", Progress));

    public void SendBroomStreakClaimReward(string rewards) => SendEvent(StreakProgress("sky_lift_reward_claim").AddData("step_rewards", rewards));

    public void SendBroomStreakWon() => SendEvent(StreakProgress("sky_lift_won").AddData("max_streak_current_tower", Streak.GetMaxWinCount()));

    public void SendBroomStreakFinished() =>
        SendEvent(StreakProgress("sky_lift_finished").AddData("max_streak_current_tower", Streak.GetMaxWinCount()));

    private static Event StreakProgress(string name) => new Event(name)
        .AddData("tournament_start_time", Streak.GetStartTimeAsUnix())
        .AddData("tournament_id", Streak.GetTournamentId())
        .AddData("remaining_duration", Streak.GetRemainingSeconds())
        .AddData("current_streak", Streak.GetWinCount())
        .AddData("progress", Progress);
}
