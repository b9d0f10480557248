using Modules.Contexts.Application.Sync;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.DailyMission;

/// <summary>Remembers how far the missions of today are, and what was left of the day before.</summary>
public sealed class DailyMissionDataService(ISaveLoad<DailyMissionModel> saveLoad)
    : SavedService<DailyMissionModel>(saveLoad, "DailyMissionModel"), IInitializable
{
    private const int StepCount = 4;

    public override void Initialize()
    {
        base.Initialize();
        if (IsWhole(Model.CurrentStepStates) && IsWhole(Model.PreviousStepStates))
            return;
        (Model.CurrentStepStates, Model.PreviousStepStates) = (NoStates(), NoStates());
        Mark();
    }

    public DailyMissionLiveOpModel? GetCachedLiveOpModel() => Model.CachedLiveOpModel;

    public void SetCachedLiveOpModel(DailyMissionLiveOpModel? day) => Set(() => Model.CachedLiveOpModel = day);

    public int GetWinCount() => Model.WinCount;

    public void IncreaseWinCount() => Set(() => Model.WinCount++);

    public int GetBonusWinCount() => Model.BonusWinCount;

    public void SetBonusWinCount(int count) => Set(() => Model.BonusWinCount = count);

    public void IncreaseBonusWinCount() => SetBonusWinCount(Model.BonusWinCount + 1);

    public int GetPreviousWinCount() => Model.PreviousWinCount;

    public int GetPreviousBonusWinCount() => Model.PreviousBonusWinCount;

    public string GetPreviousEventID() => Model.PreviousEventID ?? "";

    public bool GetFirstShow() => Model.FirstShow;

    public void SetFirstShow(bool isToCome) => Set(() => Model.FirstShow = isToCome);

    public bool GetLastChanceShown() => Model.LastChanceShown;

    public void SetLastChanceShown(bool isShown) => Set(() => Model.LastChanceShown = isShown);

    public bool GetIsForceShownOnBonusUnlocked() => Model.IsForceShownOnBonusUnlocked;

    public void SetIsForceShownOnBonusUnlocked(bool isShown) => Set(() => Model.IsForceShownOnBonusUnlocked = isShown);

    public bool GetIsForceShowOnBonusClaimable() => Model.IsForceShownOnBonusClaimable;

    public void SetIsForceShowOnBonusClaimable(bool isShown) => Set(() => Model.IsForceShownOnBonusClaimable = isShown);

    public IReadOnlyList<DailyMissionStepState> GetCurrentStepStates() => CurrentStates;

    public void SetCurrentStepStateAtIndex(int index, DailyMissionStepState state) => Set(() => CurrentStates[index] = state);

    public IReadOnlyList<DailyMissionStepState> GetPreviousStepStates() =>
        IsWhole(Model.PreviousStepStates) ? Model.PreviousStepStates! : Model.PreviousStepStates = NoStates();

    /// <summary>Another day: all begins anew. What is left of the day before lies apart.</summary>
    public void BeginDay() => Set(() =>
    {
        Model.CurrentStepStates =
            [DailyMissionStepState.InProgress, DailyMissionStepState.InProgress, DailyMissionStepState.InProgress, DailyMissionStepState.BonusLocked];
        (Model.WinCount, Model.BonusWinCount) = (0, 0);
        (Model.FirstShow, Model.LastChanceShown) = (true, false);
        (Model.IsForceShownOnBonusUnlocked, Model.IsForceShownOnBonusClaimable) = (false, false);
    });

    /// <summary>Puts apart how the missions stand now.</summary>
    public void KeepAsPrevious(string eventId, List<DailyMissionStepState> states) => Set(() =>
        (Model.PreviousEventID, Model.PreviousStepStates, Model.PreviousWinCount, Model.PreviousBonusWinCount) =
        (eventId, states, Model.WinCount, Model.BonusWinCount));

    /// <summary>What was left of the day before has been offered.</summary>
    public void ForgetPrevious() => Set(() =>
    {
        Model.PreviousStepStates = [.. Enumerable.Repeat(DailyMissionStepState.InProgress, StepCount)];
        (Model.PreviousEventID, Model.PreviousWinCount, Model.PreviousBonusWinCount) = ("", 0, 0);
    });

    private static bool IsWhole(List<DailyMissionStepState>? states) => states is { Count: StepCount };

    private static List<DailyMissionStepState> NoStates() => [.. new DailyMissionStepState[StepCount]];

    /// <summary>A copy from the backend may lack them.</summary>
    private List<DailyMissionStepState> CurrentStates =>
        IsWhole(Model.CurrentStepStates) ? Model.CurrentStepStates! : Model.CurrentStepStates = NoStates();

    private void Set(Action change)
    {
        change();
        Mark();
    }
}
