using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.MagicLab;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static MagicLabService Lab => ContextsContainer.Get<MagicLabService>();

    public void SendMagicLabStartedEvent() => SendEvent(new Event("mission_garage_start")
        .AddData("tournament_start_time", Lab.GetStartTimeAsUnix())
        .AddData("remaining_duration", Lab.GetRemainingSeconds())
        .AddData("segment", Lab.GetSegment())
        .AddData("event_id", Lab.GetEventId()));

    public void SendMagicLabInfoImpressionEvent() => SendEvent(new Event("mission_garage_info_impression")
        .AddData("segment", Lab.GetSegment())
        .AddData("current_stage", Lab.GetCurrentStage())
        .AddData("event_id", Lab.GetEventId()));

    /// <param name="currentStageId">Before the task was completed.</param>
    public void SendMagicLabTaskCompleted(int currentStageId, int stageIdOfCompletedTask, MagicLabTaskType taskType) =>
        SendEvent(new Event("mission_garage_task_completed")
            .AddData("current_stage", currentStageId)
            .AddData("task_no", (int)taskType)
            .AddData("remaining_duration", Lab.GetRemainingSeconds())
            .AddData("remaining_task_count", Lab.GetRemainingTaskInStage(currentStageId))
            .AddData("segment", Lab.GetSegment())
            .AddData("completed_task_stage", stageIdOfCompletedTask)
            .AddData("event_id", Lab.GetEventId()));

    public void SendMagicLabStageCompleted(int stageId) => SendEvent(new Event("mission_garage_stage_completed")
        .AddData("remaining_duration", Lab.GetRemainingSeconds())
        .AddData("segment", Lab.GetSegment())
        .AddData("completed_stage", stageId)
        .AddData("completed_task_count_nextstage", Lab.GetCompletedTaskCountInStage(stageId + 1))
        .AddData("event_id", Lab.GetEventId()));

    public void SendMagicLabStageClaimedEvent(int stageId) => SendEvent(new Event("mission_garage_stage_claimed")
        .AddData("segment", Lab.GetSegment())
        .AddData("claimed_stage", stageId)
        .AddData("current_stage", Lab.GetCurrentStage())
        .AddData("event_id", Lab.GetEventId()));

    public void SendMagicLabCompletedEvent() => SendEvent(new Event("mission_garage_completed")
        .AddData("remaining_duration", Lab.GetRemainingSeconds())
        .AddData("segment", Lab.GetSegment())
        .AddData("event_id", Lab.GetEventId()));

    public void SendMagicLabFinishedEvent() => SendEvent(new Event("mission_garage_finished")
        .AddData("segment", Lab.GetSegment())
        .AddData("completed_stage_count", Lab.GetCompletedStageCount())
        .AddData("claimed_chest_count", Lab.GetClaimedChestCount())
        .AddData("event_id", Lab.GetEventId()));
}
