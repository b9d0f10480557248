using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>
/// What levels do to streak and hats. The streak has three numbers: the saved one reads 1 while a level is played, the cached one is the
/// true one, and the one for animation stays at the level's start until a strip has shown what became of it.
/// </summary>
public sealed partial class StreakTournamentService
{
    private int _cachedStreakCount; // 0 before the first level
    private int _cachedTotalStreakCount;
    private int _streakCountForAnimation;
    private int _addedHatCountForAnimation;
    private bool _isStreakAtStake;

    public override void Initialize()
    {
        base.Initialize();
        SignalBus.Get<SceneIsChangingSignal>().Subscribe(RestoreStreakCount);
    }

    /// <summary>A level begins: closing the game from now on loses the streak.</summary>
    public void ResetAndCacheStreakCount()
    {
        RestoreStreakCount();
        (_cachedStreakCount, _cachedTotalStreakCount) = (data.StreakModel.StreakCount, data.StreakModel.TotalStreakCount);
        _streakCountForAnimation = _cachedStreakCount;
        data.SetStreakCount(1, 1);
        _isStreakAtStake = true;
    }

    /// <summary>A win brings hats only while a tournament runs. Otherwise the streak ends with it.</summary>
    public void OnLevelWon(WonLevel won)
    {
        _isStreakAtStake = false;
        switch (state.GetState())
        {
            case StreakTournamentStateType.FirstShowInLifeTime:
                TryFetchCurrentEvent();
                break;
            case StreakTournamentStateType.InProgress:
                AddTire();
                IncreaseStreakCount();
                SendSetStreakRequest();
                EventSender.Instance.SendTireCollectedEvent(won.Model.SelectedSeedIds, won.Number);
                break;
        }
    }

    public void IncreaseStreakCount()
    {
        _cachedStreakCount = Math.Min(_cachedStreakCount + 1, StreakModel.LastStep);
        SaveStreak(_cachedStreakCount, _cachedTotalStreakCount + 1);
    }

    public void ResetStreakCount() => SaveStreak(1, 1);

    /// <summary>The saved one.</summary>
    public int GetStreakCount() => data.StreakModel.StreakCount;

    /// <summary>The true one, also while a level is played.</summary>
    public int GetCurrentStreakCount() => _isStreakAtStake ? _cachedStreakCount : GetStreakCount();

    public int GetStreakCountForAnimation() => _streakCountForAnimation;

    /// <summary>What became of the streak was shown.</summary>
    public void ResetStreakCountForAnimation() => _streakCountForAnimation = _cachedStreakCount;

    /// <summary>How many hats a win brings now.</summary>
    public int GetCurrentMultiplier() => config.GetTournamentMultipliers().ToArray()[Math.Max(_cachedStreakCount, 1) - 1];

    public void AddTire() => AddTire(GetCurrentMultiplier());

    public void AddTire(int hats)
    {
        _addedHatCountForAnimation += hats;
        data.SetHatCount(data.GetCurrentHatCount() + hats);
        Leaderboard?.Players.RaiseOwn(data.GetCurrentHatCount()); // the rank is right before the backend says so
        SignalBus.Get<LabNewsSignal>().Invoke(MagicLabTaskType.StreakRaceCollectFlag, hats);
    }

    /// <summary>Won since they were last seen flying home.</summary>
    public int GetAddedHatCountForAnimation() => _addedHatCountForAnimation;

    public void ResetAddedHatCountForAnimation() => _addedHatCountForAnimation = 0;

    public void ResetHatCount()
    {
        ResetAddedHatCountForAnimation();
        data.SetHatCount(0);
    }

    public void SendSetStreakRequest() => remote.SetStreak(data.GetCurrentHatCount(), player.GetLevel()).Forget();

    private void SaveStreak(int count, int totalCount)
    {
        _isStreakAtStake = false;
        (_cachedStreakCount, _cachedTotalStreakCount) = (count, totalCount);
        data.SetStreakCount(count, totalCount);
    }

    /// <summary>A level that could not be built has neither won nor lost anything, and tells nobody of its end.</summary>
    private void RestoreStreakCount()
    {
        if (_isStreakAtStake)
            SaveStreak(_cachedStreakCount, _cachedTotalStreakCount);
    }
}
