using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Teaching;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Which boosters the player has by now, and when a new one is introduced: at home, and at its first use in the level.</summary>
public sealed class BoostersService(
    RemoteConfigs remoteConfigs, FirebaseConfigPersistenceService defaults, IPlayerService player, BoostersDataService data, IPopUpService popUps)
    : IBoosterIntroduction, IService
{
    private InputBlock? _touches;

    /// <summary>This level's introduction was shown. It comes once in each try.</summary>
    public bool HasUsedFreeBooster { get; private set; }

    /// <summary>The level may be left before the last car has sat down.</summary>
    public void Initialize() => SignalBus.Get<SceneIsChangingSignal>().Subscribe(AllowTouches);

    public CurrencyType GetBoosterUnlockedAtCurrentLevel() => Current?.BoosterType ?? CurrencyType.None;

    /// <summary>All but Shuffle need a car in the holder to do anything.</summary>
    public int GetBoosterTriggerCount() =>
        Current is not { } entry ? 0 : Math.Max(entry.BoosterType == CurrencyType.Shuffle ? 0 : 1, entry.TriggerCount);

    public bool IsBoosterUnlockedOnCurrentLevel() => Current is not null;

    public bool IsBoostersIntroductionEnabled() => GetConfig().IsEnabled;

    /// <summary>At its own level a booster is locked until it is introduced. What the configuration doesn't name is never locked.</summary>
    public bool IsBoosterLocked(CurrencyType type)
    {
        int unlock = GetConfig().BoostersIntroModels.Find(entry => entry.BoosterType == type)?.Level ?? -1;
        int level = player.GetLevel();
        return GetConfig().IsEnabled && (unlock > level || unlock == level && !HasUsedFreeBooster);
    }

    /// <summary>The board on which this level introduces a booster; none for other levels.</summary>
    /// <param name="isDefault">By the configuration that ships, for a board that can't be had.</param>
    public string? SelectBoosterSeedIdForLevel(int level, bool isDefault) =>
        GetSeeds(isDefault ? defaults.GetDefaultConfigs().BoostersIntroConfigModelV2 : GetConfig(), level) is { Count: > 0 } seeds
            ? seeds[player.GetRetryCount() % seeds.Count]
            : null;

    /// <summary>All boards on which this level introduces a booster.</summary>
    public IReadOnlyList<string> GetBoosterSeedIds(int level) => GetSeeds(GetConfig(), level);

    public bool ShouldShowBoosterIntroPopupOnHome() =>
        IsBoostersIntroductionEnabled() && Current is { } entry && !data.GetIsBoosterIntroducedInPopup(entry.BoosterType);

    public void SetCurrentBoosterShownInPopup(bool isShown) => data.SetBoosterShownInPopup(GetBoosterUnlockedAtCurrentLevel(), isShown);

    public void ResetBoosterShownInfo()
    {
        foreach (var type in BoostersDataService.All)
            data.SetBoosterShownInPopup(type, false);
    }

    public void OnLevelStart()
    {
        HasUsedFreeBooster = false;
        AllowTouches();
    }

    public void OnHolderChanged(int waiting, bool isAnyOnItsWay, bool isMatchAhead)
    {
        bool isDue = IsBoostersIntroductionEnabled() && !HasUsedFreeBooster && Current is not null && waiting >= GetBoosterTriggerCount();
        if (isDue && isAnyOnItsWay)
            OnBoosterIntroTriggerCountReached();
        else if (isDue && !isMatchAhead && ContextsContainer.Get<GamePlayStateManager>().CurrentState == GamePlayStateType.ActivePlayState
            && ContextsContainer.Get<GamePlayUI>().Boosters.GetBoosterButton(GetBoosterUnlockedAtCurrentLevel()).CanUse())
            ShowInGameBoosterIntro();
        else
            AllowTouches();
    }

    /// <summary>
    /// Keeps taps from the board until the last car has sat down. The interface goes on to work: whatever comes between, such as the
    /// pause, must not lock the player in.
    /// </summary>
    public void OnBoosterIntroTriggerCountReached() => _touches ??= new InputBlock(typeof(UITouchableElement));

    /// <summary>Points at the new booster's button and gives one use for free.</summary>
    public void ShowInGameBoosterIntro()
    {
        AllowTouches();
        if (HasUsedFreeBooster || Current is not { } entry)
            return;
        HasUsedFreeBooster = true;
        EventSender.Instance.SendBoosterTutorialImpressionEvent(entry.BoosterType.ToString(), GetBoosterTriggerCount());
        popUps.OpenPopupAsync(new BoosterIntroInGamePopupArguments(entry.BoosterType)).Forget();
    }

    /// <summary>The player pressed the introduced booster.</summary>
    public void OnFreeBoosterUsage(CurrencyType booster)
    {
        EventSender.Instance.SendBoosterTutorialFreeUseEvent(booster.ToString(), GetBoosterTriggerCount());
        SignalBus.Get<ClosePopUpSignal>().Invoke();
        if (booster == CurrencyType.SuperUndo)
            ContextsContainer.Get<SuperUndoBoosterTutorialSystem>().ActivateSuperUndoBoosterTutorial();
    }

    /// <summary>
    /// The introduced booster can't act any more: a lift that rose, for one, ends how far Undo reaches. Nothing else could be pressed, so
    /// play goes on, and the introduction comes again.
    /// </summary>
    public void PutOffIntroduction()
    {
        HasUsedFreeBooster = false;
        SignalBus.Get<ClosePopUpSignal>().Invoke();
    }

    /// <summary>A configuration for newer games may name boosters that this one doesn't have.</summary>
    private static BoostersIntroInfoModel? Find(BoostersIntroConfigModelV2 config, int level) =>
        config.BoostersIntroModels.Find(entry => entry.Level == level && BoostersDataService.All.Contains(entry.BoosterType));

    private BoostersIntroInfoModel? Current => Find(GetConfig(), player.GetLevel());

    private BoostersIntroConfigModelV2 GetConfig() => remoteConfigs.FirebaseRemoteConfigs.BoostersIntroConfigModelV2;

    private static List<string> GetSeeds(BoostersIntroConfigModelV2 config, int level) =>
        config.IsEnabled ? Find(config, level)?.LevelSeeds ?? [] : [];

    private void AllowTouches()
    {
        _touches?.Dispose();
        _touches = null;
    }
}
