using Modules.Contexts.Application.Levels;
using Modules.Contexts.Home.KeyBlaze;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private static KeyBlazeService KeyLane => ContextsContainer.Get<KeyBlazeService>();

    private static int Keys => ContextsContainer.Get<KeyBlazeDataService>().GetRewardScore();

    public void SendKeyBlazeStartedEvent(string eventId) =>
        SendEvent(new Event("gae_started").AddData("event_id", eventId).AddData("progress", Progress));

    /// <summary>Before the keys are counted; their sum holds them already.</summary>
    public void SendKeyBlazeKeyCollectedEvent(LevelDifficultyType levelType) => SendEvent(KeyLaneEvent("key_collected")
        .AddData("key_count", KeyLane.CalculateCollectedKeyCount(levelType))
        .AddData("multiplier_amount", KeyLane.GetMultiplierAmountForCurrentStep())
        .AddData("levelType", levelType.ToString())
        .AddData("total_key_collected", Keys + KeyLane.CalculateCollectedKeyCount(levelType))
        .AddData("progress", Progress)
        .AddData("current_step_rank", KeyLane.CurrentStepRank())
        .AddData("current_step_need", KeyLane.CurrentStepNeeded()));

    public void SendKeyBlazeStepCompletedEvent(LevelDifficultyType levelType, int completedStepCount, int completedStepNeed) =>
        SendEvent(KeyLaneEvent("gae_step_completed")
            .AddData("multiplier_amount", KeyLane.GetMultiplierAmountForCurrentStep())
            .AddData("levelType", levelType.ToString())
            .AddData("total_key_collected", Keys)
            .AddData("progress", Progress)
            .AddData("completed_step_rank", completedStepCount)
            .AddData("completed_step_need", completedStepNeed));

    public void SendKeyBlazeCompletedEvent() =>
        SendEvent(KeyLaneEvent("gae_completed").AddData("total_key_collected", Keys).AddData("progress", Progress));

    public void SendKeyBlazeFinishedEvent(string eventId) => SendEvent(new Event("gae_finished")
        .AddData("event_id", eventId)
        .AddData("max_step_count", KeyLane.GetRewardStepsCount())
        .AddData("last_step_rank", KeyLane.CurrentStepRank())
        .AddData("total_key_collected", Keys)
        .AddData("progress", Progress));

    public void SendKeyBlazePopupImpressionEvent() => SendEvent(KeyLaneImpression("gae_popup_impression"));

    public void SendKeyBlazeInfoImpressionEvent() => SendEvent(KeyLaneImpression("gae_info_impression"));

    private static Event KeyLaneImpression(string name) => KeyLaneEvent(name)
        .AddData("multiplier_amount", KeyLane.GetMultiplierAmountForCurrentStep())
        .AddData("total_key_collected", Keys)
        .AddData("progress", Progress)
        .AddData("current_step_rank", KeyLane.CurrentStepRank())
        .AddData("current_step_need", KeyLane.CurrentStepNeeded());

    private static Event KeyLaneEvent(string name) =>
        new Event(name).AddData("event_id", KeyLane.Run?.EventId).AddData("max_step_count", KeyLane.GetRewardStepsCount());
}
