using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.Application.Reward;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Application.Features;

/// <summary>docs/features.md says at which level everything begins; the configurations follow it.</summary>
public sealed partial class FirstLevelTests : GameTest
{
    /// <summary>More than a win brings on the average to somebody who never loses.</summary>
    private const int MostKeys = 10;

    private static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "..", "..", "..", ".."));

    [Fact]
    public void No_level_brings_two_new_things()
    {
        var rows = Rows().Matches(File.ReadAllText(Path.Combine(Root, "docs", "features.md")))
            .Select(row => (Level: int.Parse(row.Groups[1].Value, CultureInfo.InvariantCulture), Configuration: row.Groups[2].Value)).ToList();
        Assert.Equal(rows.Select(row => row.Level).Distinct(), rows.Select(row => row.Level));

        foreach (string file in Directory.GetFiles(Path.Combine(Root, "content", "configs"), "*.json"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            if (JToken.Parse(File.ReadAllText(file)) is JObject values
                && values.GetValue("firstLevelToShow", StringComparison.OrdinalIgnoreCase) is { } level)
                Assert.Contains(((int)level, name), rows);
        }
    }

    /// <summary>
    /// Each gift with the first level at which somebody can have it, who wins all the time. What is sold in the store is there for
    /// everybody.
    /// </summary>
    [Fact]
    public void Nobody_is_given_a_booster_that_is_still_locked()
    {
        var configs = new FirebaseConfigPersistenceService("1.0").GetDefaultConfigs();
        var opens = configs.BoostersIntroConfigModelV2.BoostersIntroModels.ToDictionary(booster => booster.BoosterType, booster => booster.Level);
        var (daily, moon, keys) = (configs.DailyMissionConfigModel, configs.BroomStreakConfigModel, configs.KeyBlazeConfigModel);
        var (gate, special) = (configs.EndlessOfferConfigModel, configs.SpecialOfferConfigModel);
        int collected = 0;
        List<(int Level, RewardModel? Reward)> gifts =
        [
            (daily.FirstLevelToShow + daily.ThirdMission.NeededWinCount + daily.BonusMission.NeededWinCount, daily.BonusMission.RewardModel),
            .. moon.Steps.Select(step => (moon.FirstLevelToShow + step.Step, step.RewardModel)),
            .. keys.RewardSteps.Select(door => (keys.FirstLevelToShow + (collected += door.NeededKeyCount) / MostKeys, (RewardModel?)door.RewardModel)),
            .. gate.FallbackSteps.SelectMany(step => step.RewardModels).Select(reward => (gate.FirstLevelToShow, (RewardModel?)reward)),
            .. special.FallBackRewardModels.Select(reward => (special.FirstLevelToShow, (RewardModel?)reward)),
            .. configs.JourneyConfigModel.JourneyRewardsConfigs.SelectMany(gift => gift.Rewards.Select(reward => (gift.Level, (RewardModel?)reward))),
        ];
        var boosters = gifts.SelectMany(gift => (gift.Reward?.Rewards ?? [gift.Reward!]).Select(reward => (gift.Level, Type: reward?.CurrencyType ?? default)))
            .Where(gift => opens.ContainsKey(gift.Type)).ToList();
        Assert.Equal(opens.Keys.Order(), boosters.Select(gift => gift.Type).Distinct().Order());
        Assert.DoesNotContain(boosters, gift => gift.Level < opens[gift.Type]);
    }

    private static string Here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(@"^\| (\d+) \| [^|]+ \| `?(\w*)`? *\|", RegexOptions.Multiline)]
    private static partial Regex Rows();
}
