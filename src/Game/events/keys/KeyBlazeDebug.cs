using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>Leads to the moments that otherwise take days. A super hard level at x3 brings 15 keys.</summary>
internal static class KeyBlazeDebug
{
    private const string Group = "Key Lane";
    private const int KeysOfWin = 15;

    private static KeyBlazeDataService Data => ContextsContainer.Get<KeyBlazeDataService>();

    private static KeyBlazeService Lane => ContextsContainer.Get<KeyBlazeService>();

    public static void AddTo(GameFeatures game)
    {
        game.Debug.Add(new DebugNumber(Group, "keys", () => Data.GetRewardScore(), keys => Data.SetRewardScore(Math.Max(0, keys))));
        game.Debug.Add(new DebugNumber(Group, "wins in a row", () => Data.GetStreakMultiplierIndex(), SetWins));
        game.Debug.Add(new DebugSwitch(Group, "introduced", () => Data.GetIsIntroduced(), isIntroduced => Data.SetIsIntroduced(isIntroduced)));
        game.Debug.Add(new DebugSwitch(Group, "shown", () => Data.GetIsFirstShown(), isShown => Data.SetIsFirstShown(isShown)));
        game.Debug.Add(new DebugEntry(Group, "before door 9", () => StandBefore(8)));
        game.Debug.Add(new DebugEntry(Group, "before a chest", () => StandBefore(7)));
        game.Debug.Add(new DebugEntry(Group, "before two doors", () => StandBefore(4)));
        game.Debug.Add(new DebugEntry(Group, "before the grand prize", () => StandBefore(Lane.GetRewardStepsCount() - 1)));
    }

    private static void SetWins(int wins) => Data.SetStreakMultiplierIndex(Math.Clamp(wins, 0, KeyBlazeService.MultiplierCount - 1));

    /// <summary>The next big win opens the door with this index, and what is left of its keys leads on.</summary>
    private static void StandBefore(int door)
    {
        int needed = Lane.GetProgressbarAllRewards(0).Take(door + 1).Sum(step => step.RewardScore);
        Data.SetRewardScore(needed - KeysOfWin + 3);
        SetWins(2);
        Lane.CacheLastSeenProgressBarValues();
    }
}
