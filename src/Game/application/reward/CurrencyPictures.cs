using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>How currencies look and how much of them is written.</summary>
public static class CurrencyPictures
{
    /// <summary>
    /// What only a newer game knows, whose configuration has come to this one, is in a shut chest. The inventory keeps it under its number,
    /// and the player has it after the update.
    /// </summary>
    public static string Of(CurrencyType type, bool isLimitless = false) => type switch
    {
        CurrencyType.Coin => "icons/coin",
        CurrencyType.Life => isLimitless ? "icons/heart-endless" : "icons/heart",
        CurrencyType.Undo => "icons/undo",
        CurrencyType.Shuffle => "icons/shuffle",
        CurrencyType.SuperUndo => "icons/super-undo",
        CurrencyType.Magnet => "icons/magnet",
        CurrencyType.NoAds => "icons/no-ads",
        _ => "icons/chest",
    };

    public static string Of(RewardModel reward) => reward.CurrencyType == CurrencyType.Chest
        ? ChestSpriteConfig.Default.GetSprite(reward.ChestType)
        : Of(reward.CurrencyType, reward.IsDurationBased());

    /// <summary>The icon with its amount below it.</summary>
    public static Image Create(RewardModel reward, float size, TextLook look) =>
        Kit.Icon(Of(reward), size).With(Kit.Text(AmountOf(reward), look), 0, -0.74f * size);

    /// <summary>Coins as a number, time as time, all else "x3".</summary>
    public static string AmountOf(RewardModel reward) =>
        reward.IsDurationBased() ? TimeFormatter.ShortFormat(reward.TimeSpan)
        : reward.CurrencyType == CurrencyType.Coin ? Kit.Number(reward.Amount)
        : $"x{reward.Amount}";
}
