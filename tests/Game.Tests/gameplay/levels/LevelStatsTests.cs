using Game.Tests.Gameplay.UI;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Levels;

public sealed class LevelStatsTests : PlayFlowTest
{
    [Fact]
    public void Cars_count_wherever_they_are_hidden()
    {
        var model = new LevelAndLevelConfigModel { LevelModels = [new LevelModel()] };
        BoardItemModel[] items =
        [
            Car(0), Car(1), Car(1), new WallBoardItemModel(), new QuestionMarkBoardItemModel { BoardItemModel = Car(2) },
            new TunnelBoardItemModel { BoardItemModels = [Car(0), Car(3), new QuestionMarkBoardItemModel { BoardItemModel = Car(0) }] },
        ];
        model.LevelModels[0].CellGridModel.CellModels = [.. items.Select(item => new CellModel { BoardItemModel = item })];
        Play("level 24");
        using var stats = new LevelStats(model, Level.BoosterManager, Level.CellGrid, 0);

        var report = stats.GetLevelStats().ToDictionary();
        Assert.Equal((7, 3, 4), (report["total_car_count"], report["visible_car_count"], report["color_count"]));
        Assert.Equal("""{"_count": 2, "e_count": 0, "e_space": 0, "b_opened": 0, "e_opened": 0}""", report["blocker_stats"]);
        Assert.Equal("""{"t_count": 1, "t_car_count": 2, "t_finished": 0, "t_remaining_car": 0}""", report["blocker_stats_2"]);
    }

    [Fact]
    public void Moves_matches_and_boosters_of_this_board_are_reported()
    {
        GetStuck();
        SignalBus.Get<SuperUndoBoosterSignal>().Invoke();

        var report = Level.LevelStats.GetLevelStats().ToDictionary();
        Assert.Equal((7, 0, "Regular"), (report["total_move_count"], report["matched_car_count"], report["level_type"]));
        Assert.Equal("""{"undo_used": 0, "shuffle_used": 0, "superundo_used": 1, "magnet_used": 0}""", report["booster_use"]);
    }

    private static BasicCarBoardItemModel Car(int color) => new() { BasicCarType = (BasicCarType)color };
}
