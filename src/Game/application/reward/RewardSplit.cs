using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Application.Reward;

/// <summary>Into how many icons a reward falls, and what each of them brings.</summary>
public static class RewardSplit
{
    /// <summary>No prize of ours needs as many. One with a zero too much has to be shown, too.</summary>
    private const int MostIcons = 40;

    public static List<int> Of(CurrencyType type, int amount, CurrencyAnimationConfig config) =>
        amount <= 0 ? [] : type == CurrencyType.Coin ? Coins(amount, config) : Items(amount);

    /// <summary>Equal shares; the first one also brings what is left over.</summary>
    public static List<int> Even(int amount, int count)
    {
        var shares = Enumerable.Repeat(amount / count, count).ToList();
        shares[0] += amount % count;
        return shares;
    }

    private static List<int> Coins(int amount, CurrencyAnimationConfig config)
    {
        int count = config.RequiredAmoutForEachCoin > 0 ? amount / config.RequiredAmoutForEachCoin : 0;
        count = Math.Clamp(count, config.MinCoinCount, config.MaxCoinCount);
        return Even(amount, Math.Clamp(count, 1, amount));
    }

    /// <summary>A few one by one would take too long: they come in threes, many in sixes.</summary>
    private static List<int> Items(int amount)
    {
        int pack = amount < 3 ? amount : amount < 10 ? 3 : 6;
        if (amount / pack >= MostIcons)
            return Even(amount, MostIcons);
        var shares = Enumerable.Repeat(pack, amount / pack).ToList();
        if (amount % pack > 0)
            shares.Add(amount % pack);
        return shares;
    }
}
