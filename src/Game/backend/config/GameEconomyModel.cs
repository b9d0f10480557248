using Modules.Contexts.Application.Inventory;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.Application.RemoteConfig;

/// <summary>Prices, amounts and rewards.</summary>
public sealed class GameEconomyModel
{
    private const int NotForSale = 1_000_000;
    private const int RewardOfUnknownDifficulty = 100;

    public int RefillPrice { get; set; }

    public int PlayOnPrice { get; set; }

    public int SecondPlayOnPrice { get; set; }

    /// <summary>The third play-on of an attempt, and every later one.</summary>
    public int ThirdSecondPlayOnPrice { get; set; }

    public int RefillDurationAsMinutes { get; set; }

    public int MaxLifeAmount { get; set; }

    public int InitialCoin { get; set; }

    public int InitialUndoAmount { get; set; }

    public int InitialShuffleAmount { get; set; }

    public int InitialSuperUndoAmount { get; set; }

    public int InitialMagnetAmount { get; set; }

    public int UndoUnlockAtLevel { get; set; }

    public int ShuffleUnlockAtLevel { get; set; }

    public int SuperUndoUnlockAtLevel { get; set; }

    public int MagnetUnlockAtLevel { get; set; }

    public int UndoPrice { get; set; }

    public int ShufflePrice { get; set; }

    public int SuperUndoPrice { get; set; }

    public int MagnetPrice { get; set; }

    public int RegularLevelWinCoinReward { get; set; }

    public int HardLevelWinCoinReward { get; set; }

    public int SuperHardLevelWinCoinReward { get; set; }

    public bool IsFirstPlayOnFree { get; set; }

    public int PlayOnExtraTimeSeconds { get; set; }

    public int GetPriceByCurrency(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Undo => UndoPrice,
        CurrencyType.Shuffle => ShufflePrice,
        CurrencyType.SuperUndo => SuperUndoPrice,
        CurrencyType.Magnet => MagnetPrice,
        _ => NotForSale,
    };

    public int GetLevelWinCoinRewardByDifficulty(LevelDifficultyType levelDifficultyType) => levelDifficultyType switch
    {
        LevelDifficultyType.Regular => RegularLevelWinCoinReward,
        LevelDifficultyType.Hard => HardLevelWinCoinReward,
        LevelDifficultyType.SuperHard => SuperHardLevelWinCoinReward,
        _ => RewardOfUnknownDifficulty,
    };
}
