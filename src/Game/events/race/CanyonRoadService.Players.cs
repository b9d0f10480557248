using System.Globalization;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>Where everybody stands.</summary>
public sealed partial class CanyonRoadService
{
    private const int PhotosInSearch = 8;

    public int GetScore() => data.GetScore();

    public int GetMaxScoreReached() => data.GetCachedRace()?.MaxScoreReached ?? 0;

    public int GetLastSeenScore() => data.GetLastSeenScore();

    public int GetMaxReachableScore() => TopStep;

    public bool IsScoreIncreasedSinceLastSeen() => GetScore() > GetLastSeenScore();

    public bool IsPlayerReachedMaxScore() => GetScore() >= TopStep;

    public bool DidPlayerFallDown() => GetScore() == CanyonRoadCacheModel.Fallen;

    public bool DidPlayerWin() => IsPlayerReachedMaxScore() && state.IsEventFinished();

    public bool DidPlayerLost() => !IsPlayerReachedMaxScore() && state.IsEventFinished();

    /// <summary>The share of a winner depends on who else is at the gate: only the backend knows. Once it has closed the race, it tells no more.</summary>
    public bool IsResultKnown() => !IsPlayerReachedMaxScore()
        || data.GetCachedRace() is { } race && (race.IsFinished || race.CanyonRoadUserDetailsBySteps.ContainsKey(KeyOf(TopStep)));

    public string GetTournamentId() => data.GetCachedRace()?.TournamentId ?? "";

    public long GetEndTimeAsUnix() => data.GetCachedRace()?.FinishTime ?? 0;

    /// <summary>1970 when none is known.</summary>
    public DateTime GetNextTournamentStartTime() => DateTimeOffset.FromUnixTimeSeconds(_next?.TournamentStartTime ?? 0).UtcDateTime;

    public DateTime GetNextTournamentEndTime() => DateTimeOffset.FromUnixTimeSeconds(_next?.TournamentEndTime ?? 0).UtcDateTime;

    public int GetFirstLevelToShow() => Config.FirstLevelToShow;

    public int GetWinRecord() => data.GetWinRecord();

    /// <summary>With the player.</summary>
    public int GetUserCountInStep(int step) => data.GetCachedRace() is { } race ? StepOf(race, step).TotalUserCount : 0;

    public int GetWinnerCount() => data.GetCachedRace() is null ? 1 : GetUserCountInStep(TopStep);

    /// <summary>None for somebody who isn't at the gate.</summary>
    public RewardModel? GetPlayerReward() => IsPlayerReachedMaxScore()
        ? new RewardModel { CurrencyType = CurrencyType.Coin, Amount = Config.RewardsAsCoin / Math.Max(1, GetWinnerCount()) }
        : null;

    public List<CanyonRoadLeaderboardPlayerViewModel> GetSharingRewardsWith() =>
        GetUsersInThisStep(TopStep).Passed.FindAll(player => !player.IsMe);

    public int GetSharingRewardsWithUserCount() => Math.Max(0, GetWinnerCount() - 1);

    /// <summary>Who has a seat on a rock, and who of them passes it. The player comes last on both lists.</summary>
    public (List<CanyonRoadLeaderboardPlayerViewModel> All, List<CanyonRoadLeaderboardPlayerViewModel> Passed) GetUsersInThisStep(int step)
    {
        if (data.GetCachedRace() is not { } race)
            return ([], []);
        var rock = StepOf(race, step);
        var all = rock.AllUserIds.ConvertAll(id => GetViewModel(race.PlayerImages, id));
        var passed = all.FindAll(player => !rock.LoserUserIds.Contains(player.UserId));
        all.Add(CanyonRoadLeaderboardPlayerViewModel.Own);
        if (!DidPlayerLost())
            passed.Add(CanyonRoadLeaderboardPlayerViewModel.Own);
        return (all, passed);
    }

    public (List<CanyonRoadLeaderboardPlayerViewModel> All, List<CanyonRoadLeaderboardPlayerViewModel> Passed) GetViewModelsInCurrentScore() =>
        GetUsersInThisStep(GetScore());

    public (List<CanyonRoadLeaderboardPlayerViewModel> All, List<CanyonRoadLeaderboardPlayerViewModel> Passed) GetViewModelsInMaxScore() =>
        GetUsersInThisStep(GetMaxScoreReached());

    public (List<CanyonRoadLeaderboardPlayerViewModel> All, List<CanyonRoadLeaderboardPlayerViewModel> Passed) GetViewModelsInPreviousScore() =>
        GetUsersInThisStep(GetScore() - 1);

    /// <summary>The player first. Of photos there are few: each has to be loaded.</summary>
    public List<CanyonRoadLeaderboardPlayerViewModel> GetViewModelsForSearchAnimation()
    {
        if (data.GetCachedRace() is not { } race)
            return [];
        int photos = 0;
        return
        [
            CanyonRoadLeaderboardPlayerViewModel.Own,
            .. race.PlayerImages.Where(player => player.Value.Length == 1 || photos++ < PhotosInSearch)
            .Select(player => GetViewModel(race.PlayerImages, player.Key)),
        ];
    }

    public static CanyonRoadLeaderboardPlayerViewModel GetViewModel(Dictionary<string, string> playerImages, string userId) =>
        !playerImages.TryGetValue(userId, out string? picture) ? new(userId, "1", "", false)
        : picture.Length == 1 ? new(userId, picture, "", false)
        : new(userId, "fb", picture, false);

    /// <summary>Until the backend tells of a rock, those are on it who passed the last one that is known.</summary>
    private static CanyonRoadUserDetailsByStepsCacheModel StepOf(CanyonRoadCacheModel race, int step)
    {
        if (race.CanyonRoadUserDetailsBySteps.TryGetValue(KeyOf(step), out var known))
            return known;
        if (step <= 0)
            return new CanyonRoadUserDetailsByStepsCacheModel { TotalUserCount = 1 };
        var before = StepOf(race, step - 1);
        return new CanyonRoadUserDetailsByStepsCacheModel
        {
            AllUserIds = [.. before.AllUserIds.Except(before.LoserUserIds)],
            TotalUserCount = Math.Max(1, before.TotalUserCount - before.LoserUserIds.Count),
        };
    }

    private static string KeyOf(int step) => step.ToString(CultureInfo.InvariantCulture);
}
