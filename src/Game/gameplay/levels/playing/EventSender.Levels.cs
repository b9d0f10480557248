using Modules.Contexts.Application.Backend;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

public sealed partial class EventSender
{
    public void SendLevelEvent(LevelState levelState) => SendLevelEventWithStuckReason(levelState, LevelWinLoseReason.None);

    public void SendLevelEventWithStuckReason(LevelState levelState, LevelWinLoseReason levelWinLoseReason)
    {
        var level = ContextsContainer.Get<ILevelManager>().CurrentLevel;
        var hints = ContextsContainer.Get<HintService>();
        SendEvent(new Event("level_event")
            .AddData("state", (int)levelState)
            .AddDatas(level.LevelStats.GetLevelStats())
            .AddData("stuck_type", levelWinLoseReason switch
            {
                LevelWinLoseReason.NoSpace => "holder",
                LevelWinLoseReason.NoTime => "time",
                _ => null,
            })
            .AddData("mechanic", "old")
            .AddData("user_segment", ContextsContainer.Get<SegmentService>().GetSegment())
            .AddData("user_moves", level.LevelHistory.GetUserMovesString())
            .AddData("hint_enabled", hints.IsHintEnabledForLevel())
            .AddData("hint_showed", hints.IsHintShowedOnLevelOnce()));
    }

    public void SendLevelDurationEvent(
        int finishStatus, LevelEndType levelEndType, DateTime start, DateTime end, float averageMoveDuration, float firstMoveDuration) =>
        SendEvent(new Event("level_duration")
            .AddData("level_end_type", levelEndType.ToString())
            .AddData("finish_status", finishStatus)
            .AddData("level_start_time", UnixSeconds(start))
            .AddData("level_end_time", UnixSeconds(end))
            .AddData("average_move_duration", averageMoveDuration)
            .AddData("first_move_duration", firstMoveDuration)
            .AddData("progress", Progress));
}
