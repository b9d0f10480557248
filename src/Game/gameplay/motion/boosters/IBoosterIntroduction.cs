namespace Modules.Contexts.GamePlay.Motion;

/// <summary>Introduces a new booster when the holder gets crowded for the first time.</summary>
public interface IBoosterIntroduction
{
    /// <summary>Told in each frame with a change: a car was tapped, sat down, left or matched.</summary>
    /// <param name="waiting">Cars that no triple takes away yet, those on their way included.</param>
    /// <param name="isMatchAhead">Three are about to leave.</param>
    void OnHolderChanged(int waiting, bool isAnyOnItsWay, bool isMatchAhead);
}
