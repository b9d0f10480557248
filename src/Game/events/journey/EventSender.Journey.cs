using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    private const int MostTimedPosters = 24;

    public void SendJourneyPosterSelected(string oldPosterId, string selectedPosterId) => SendEvent(
        new Event("journey_poster_selected").AddData("old_poster_id", oldPosterId).AddData("selected_poster_id", selectedPosterId));

    public void SendJourneyRewardGiven(int level, string currentPosterId, List<RewardModel> rewards) => SendEvent(
        new Event("journey_reward_given").AddData("session_count", ContextsContainer.Get<IPlayerService>().GetSessionCount())
            .AddData("current_poster_id", currentPosterId)
            .AddData("current_level", level).AddDatas(RewardAmounts.IfAny(rewards)));

    public void SendJourneyPosterUnlocked(int level, string unlockedPosterId) => SendEvent(
        new Event("journey_poster_unlocked").AddData("current_level", level).AddData("unlocked_poster_id", unlockedPosterId));

    /// <summary>How long each poster was shown at home, in hours.</summary>
    public void SendJourneyPosterTimeTracking(IEnumerable<KeyValuePair<string, string>> posterData)
    {
        var report = new Event("journey_poster_time_tracking");
        foreach (var (poster, time) in posterData.Take(MostTimedPosters))
            report.AddData(poster, time);
        SendEventWithoutDefaultParams(report);
    }
}
