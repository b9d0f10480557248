using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Player;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Motion;
using Modules.Contexts.GamePlay.Motion.Holder;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>What a board holds and what the player did on it, for analytics and for the price of playing on.</summary>
public sealed class LevelStats : IDisposable
{
    private readonly int _progress;
    private readonly BoardContents _contents;
    private readonly BoosterStats _boosterStats;
    private readonly CellGrid _cellGrid;

    public LevelStats(LevelAndLevelConfigModel model, BoosterManager boosterManager, CellGrid cellGrid, int splitIndex)
    {
        _boosterStats = boosterManager.BoosterStats;
        _cellGrid = cellGrid;
        LevelAndLevelConfigModel = model;
        SeedId = splitIndex < model.SelectedSeedIds.Count ? model.SelectedSeedIds[splitIndex] : "";
        _progress = ContextsContainer.Get<IPlayerService>().GetLevel();
        _contents = new BoardContents(model.LevelModels[splitIndex]);
        SignalBus.Get<OnUserActionSignal>().Subscribe(RecordUserActions);
        SignalBus.Get<QuestionMarkDisappearedSignal>().Subscribe(RecordQuestionMarkCount);
    }

    public LevelAndLevelConfigModel LevelAndLevelConfigModel { get; }

    public string SeedId { get; }

    /// <summary>How often the player went on after being stuck.</summary>
    public int PlayOnUsage { get; set; }

    /// <summary>All cars of the board, hidden ones included.</summary>
    public int CarCount => _contents.CarCount;

    public int TotalMoveCount { get; private set; }

    public int MatchedCarCount { get; private set; }

    public int BoxOpened { get; private set; }

    public int ElevatorOpened { get; private set; }

    /// <summary>Tunnels that are empty by now.</summary>
    public int TunnelFinished => CarsInTunnels().Count(cars => cars == 0);

    public int TunnelRemainingCar => CarsInTunnels().Sum();

    public void Dispose() => SignalBus.Leave(this);

    public void RecordUserActions(GameAction action)
    {
        switch (action.GameActionType)
        {
            case GameActionType.CollectTile or GameActionType.CollectTileMatch or GameActionType.ClickSuperUndoBoard:
                TotalMoveCount++;
                break;
            case GameActionType.Match or GameActionType.UseMagnet:
                MatchedCarCount += StackGroup.FullSize;
                break;
            case GameActionType.SpawnElevatorLayer:
                ElevatorOpened++;
                break;
        }
    }

    public void RecordQuestionMarkCount() => BoxOpened++;

    public LevelDifficultyType GetLevelDifficulty() => LevelAndLevelConfigModel.LevelConfigModel.GetLevelDifficulty();

    public string GetLevelType() => _progress == 1 ? "tutorial" : GetLevelDifficulty().ToString();

    /// <summary>The figures in the order in which events carry them.</summary>
    public IEnumerable<KeyValuePair<string, object>> GetLevelStatsWithoutExtraParametersForCharLimit()
    {
        yield return new("progress", _progress);
        if (SeedId.Length > 0)
            yield return new("seed_id", SeedId);
        yield return new("total_car_count", _contents.CarCount);
        yield return new("visible_car_count", _contents.VisibleCarCount);
        yield return new("color_count", _contents.ColorCount);
        yield return new("total_move_count", TotalMoveCount);
        yield return new("matched_car_count", MatchedCarCount);
        yield return new("blocker_stats",
            $"{{\"_count\": {_contents.BoxCount}, \"e_count\": {_contents.ElevatorCount}, \"e_space\": {_contents.ElevatorSpace}, " +
            $"\"b_opened\": {BoxOpened}, \"e_opened\": {ElevatorOpened}}}");
        yield return new("blocker_stats_2",
            $"{{\"t_count\": {_contents.TunnelCount}, \"t_car_count\": {_contents.TunnelCarCount}, " +
            $"\"t_finished\": {TunnelFinished}, \"t_remaining_car\": {TunnelRemainingCar}}}");
        yield return new("booster_use",
            $"{{\"undo_used\": {_boosterStats.UndoUsage}, \"shuffle_used\": {_boosterStats.ShuffleUsage}, " +
            $"\"superundo_used\": {_boosterStats.SuperUndoUsage}, \"magnet_used\": {_boosterStats.MagnetUsage}}}");
    }

    public IEnumerable<KeyValuePair<string, object>> GetLevelStats() =>
        GetLevelStatsWithoutExtraParametersForCharLimit().Append(new("level_type", GetLevelType()));

    private IEnumerable<int> CarsInTunnels()
    {
        foreach (var cell in _cellGrid)
            if (cell.BoardItem?.GetComponent<ITunnelMouth>() is { } tunnel)
                yield return tunnel.GetCarCountInside();
    }
}
