using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.Levels;

namespace Modules.Contexts.Home.BetweenLevels;

/// <summary>The coins of a won level: granted at once, seen at home.</summary>
public static class LevelCoins
{
    public static void Install(GameFeatures game)
    {
        game.LevelWon.Add(Places.LevelWon.LevelCoins, won => Grant(game, won));
        game.AfterWin.Add(Places.AfterWin.LevelCoins, () => new GiveCoinRewardsCommand());
        game.AfterWin.Add(Places.AfterWin.EarlierRewards, () => new GiveEarlierRewardsCommand());
        game.AfterLoss.Add(Places.AfterLoss.LevelCoins, () => new GiveCoinRewardsCommand());
        game.AfterLoss.Add(Places.AfterLoss.EarlierRewards, () => new GiveEarlierRewardsCommand());
    }

    private static void Grant(GameFeatures game, WonLevel won)
    {
        if (won.Number == FirstLevels.WithoutCoins)
            return;
        var economy = game.Services.GetInstance<RemoteConfigs>()!.FirebaseRemoteConfigs.GameEconomyModel;
        game.Services.GetInstance<RewardService>()!.QueueReward(CurrencyEarnReason.LevelWin, new RewardModel
        {
            CurrencyType = CurrencyType.Coin,
            Amount = economy.GetLevelWinCoinRewardByDifficulty(won.Difficulty),
        });
    }
}
