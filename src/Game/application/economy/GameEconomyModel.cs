using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Economy;

/// <summary>Prices, amounts and rewards. What a document leaves out is as it ships.</summary>
public sealed class GameEconomyModel
{
    private const int MostCoins = 10_000;
    private const int MostBoosters = 100;
    private const int HighestLevel = 100_000;
    private const int NotForSale = 1_000_000;
    private const int RewardOfUnknownDifficulty = 100;

    [Bounds(0, MostCoins)]
    public int RefillPrice { get; set; } = 900;

    [Bounds(0, MostCoins)]
    public int PlayOnPrice { get; set; } = 900;

    [Bounds(0, MostCoins)]
    public int SecondPlayOnPrice { get; set; } = 1200;

    /// <summary>The third play-on of an attempt, and every later one.</summary>
    [Bounds(0, MostCoins)]
    public int ThirdSecondPlayOnPrice { get; set; } = 1500;

    [Bounds(1, 24 * 60)]
    public int RefillDurationAsMinutes { get; set; } = 30;

    /// <summary>0 is no economy at all: the one that ships takes its place.</summary>
    [Bounds(0, 9)]
    public int MaxLifeAmount { get; set; } = 5;

    [Bounds(0, MostCoins)]
    public int InitialCoin { get; set; } = 500;

    [Bounds(0, MostBoosters)]
    public int InitialUndoAmount { get; set; } = 2;

    [Bounds(0, MostBoosters)]
    public int InitialShuffleAmount { get; set; } = 2;

    [Bounds(0, MostBoosters)]
    public int InitialSuperUndoAmount { get; set; } = 2;

    [Bounds(0, MostBoosters)]
    public int InitialMagnetAmount { get; set; } = 2;

    [Bounds(0, HighestLevel)]
    public int UndoUnlockAtLevel { get; set; } = 6;

    [Bounds(0, HighestLevel)]
    public int ShuffleUnlockAtLevel { get; set; } = 16;

    [Bounds(0, HighestLevel)]
    public int SuperUndoUnlockAtLevel { get; set; } = 26;

    [Bounds(0, HighestLevel)]
    public int MagnetUnlockAtLevel { get; set; } = 36;

    [Bounds(0, MostCoins)]
    public int UndoPrice { get; set; } = 300;

    [Bounds(0, MostCoins)]
    public int ShufflePrice { get; set; } = 450;

    [Bounds(0, MostCoins)]
    public int SuperUndoPrice { get; set; } = 600;

    [Bounds(0, MostCoins)]
    public int MagnetPrice { get; set; } = 750;

    [Bounds(0, MostCoins)]
    public int RegularLevelWinCoinReward { get; set; } = 20;

    [Bounds(0, MostCoins)]
    public int HardLevelWinCoinReward { get; set; } = 40;

    [Bounds(0, MostCoins)]
    public int SuperHardLevelWinCoinReward { get; set; } = 60;

    public bool IsFirstPlayOnFree { get; set; } = true;

    [Bounds(1, 600)]
    public int PlayOnExtraTimeSeconds { get; set; } = 60;

    public int GetPriceByCurrency(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Undo => UndoPrice,
        CurrencyType.Shuffle => ShufflePrice,
        CurrencyType.SuperUndo => SuperUndoPrice,
        CurrencyType.Magnet => MagnetPrice,
        _ => NotForSale,
    };

    /// <summary>How many of a booster everybody gets at the first start.</summary>
    public int GetInitialBoosterAmount(CurrencyType type) => type switch
    {
        CurrencyType.Undo => InitialUndoAmount,
        CurrencyType.Shuffle => InitialShuffleAmount,
        CurrencyType.SuperUndo => InitialSuperUndoAmount,
        CurrencyType.Magnet => InitialMagnetAmount,
        _ => 0,
    };

    public int GetLevelWinCoinRewardByDifficulty(LevelDifficultyType levelDifficultyType) => levelDifficultyType switch
    {
        LevelDifficultyType.Regular => RegularLevelWinCoinReward,
        LevelDifficultyType.Hard => HardLevelWinCoinReward,
        LevelDifficultyType.SuperHard => SuperHardLevelWinCoinReward,
        _ => RewardOfUnknownDifficulty,
    };
}
