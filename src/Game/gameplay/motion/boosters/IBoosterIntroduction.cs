namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Introduces a new booster when the holder gets crowded for the first time.</summary>
public interface IBoosterIntroduction
{
    bool IsBoostersIntroductionEnabled();

    bool IsBoosterUnlockedOnCurrentLevel();

    bool HasUsedFreeBooster { get; }

    int GetBoosterTriggerCount();

    /// <summary>The cars on their way will reach the count: blocks input ahead of the introduction.</summary>
    void OnBoosterIntroTriggerCountReached();

    void ShowInGameBoosterIntro();
}
