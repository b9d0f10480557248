using Modules.Contexts.Home.DailyMission;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static DailyMissionService DailyMissions => ContextsContainer.Get<DailyMissionService>();

    private static int WinsInRow => ContextsContainer.Get<DailyMissionDataService>().GetBonusWinCount();

    public void SendDailyMissionStartedEvent(string eventId) =>
        SendEvent(new Event("daily_mission_started").AddData("event_id", eventId).AddData("progress", Progress));

    public void SendDailyMissionFinishedEvent(string eventId) => SendEvent(new Event("daily_mission_finished")
        .AddData("event_id", eventId)
        .AddData("claimable_step_count", DailyMissions.GetClaimableStepCount())
        .AddData("completed_step_count", DailyMissions.GetClaimedStepCount())
        .AddData("is_bonus_unlocked", DailyMissions.GetBonusState() != DailyMissionStepState.BonusLocked)
        .AddData("bonus_step_progress", WinsInRow)
        .AddData("progress", Progress));

    public void SendDailyMissionStepClaimableEvent(int stepIndex) => SendEvent(DailyMissionEvent("daily_mission_step_claimable")
        .AddData("step_rank", stepIndex)
        .AddData("claimable_step_count", DailyMissions.GetClaimableStepCount())
        .AddData("completed_step_count", DailyMissions.GetClaimedStepCount())
        .AddData("progress", Progress));

    public void SendDailyMissionBonusUnlockedEvent() => SendEvent(DailyMissionEvent("daily_mission_bonus_unlocked").AddData("progress", Progress));

    public void SendDailyMissionBonusClaimable() => SendEvent(DailyMissionEvent("daily_mission_bonus_claimable").AddData("progress", Progress));

    public void SendDailyMissionBonusStreakBrokenEvent() => SendEvent(DailyMissionEvent("daily_mission_bonus_streak_broken")
        .AddData("progress", Progress)
        .AddData("bonus_step_progress", WinsInRow));

    public void SendDailyMissionBonusCompletedEvent(string completeReason, string eventId) => SendEvent(new Event("daily_mission_bonus_completed")
        .AddData("event_id", DailyMissions.Run is null ? null : eventId)
        .AddData("progress", Progress)
        .AddData("complete_reason", completeReason));

    /// <param name="shown">As it stood before the claim.</param>
    public void SendDailyMissionStepCompletedEvent(string completeReason, int stepIndex, DailyMissionPopUpViewModel shown) =>
        SendEvent(AddStanding(new Event("daily_mission_step_completed").AddData("event_id", shown.EventId).AddData("step_rank", stepIndex), shown)
            .AddData("complete_reason", completeReason)
            .AddData("progress", Progress));

    public void SendDailyMissionPopupImpressionEvent(string reason, DailyMissionPopUpViewModel shown) =>
        SendEvent(AddStanding(new Event("daily_mission_popup_impression").AddData("event_id", shown.EventId).AddData("reason", reason), shown)
            .AddData("progress", Progress));

    public void SendDailyMissionLastChanceImpressionEvent(string lastChanceType, DailyMissionPopUpViewModel shown) =>
        SendEvent(LastChance("daily_mission_last_chance_impression", lastChanceType, shown));

    public void SendDailyMissionLastChanceRewardClaimEvent(string lastChanceType, DailyMissionPopUpViewModel shown) =>
        SendEvent(LastChance("daily_mission_last_chance_reward_claim", lastChanceType, shown));

    private static Event LastChance(string name, string type, DailyMissionPopUpViewModel shown) =>
        AddStanding(new Event(name).AddData("event_id", shown.EventId).AddData("last_chance_type", type), shown).AddData("progress", Progress);

    private static Event DailyMissionEvent(string name) => new Event(name).AddData("event_id", DailyMissions.Run?.EventId);

    private static Event AddStanding(Event report, DailyMissionPopUpViewModel shown) => report
        .AddData("claimable_step_count", shown.Count(DailyMissionStepState.Claimable))
        .AddData("completed_step_count", shown.Count(DailyMissionStepState.Claimed))
        .AddData("is_bonus_unlocked", shown.Bonus.StateType != DailyMissionStepState.BonusLocked)
        .AddData("bonus_step_progress", shown.Bonus.CurrentProgress);
}
