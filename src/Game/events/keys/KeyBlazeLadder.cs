using Modules.Contexts.Application.Inventory;

namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>The doors one after another, and how far so many keys lead. Each door takes its own keys.</summary>
public sealed class KeyBlazeLadder(IReadOnlyList<KeyBlazeRewardStepModel> steps)
{
    public int TotalKeys => steps.Sum(step => step.NeededKeyCount);

    /// <summary>How many doors are open, and the keys that are left for the next one.</summary>
    public (int Opened, int Left) Walk(int total)
    {
        int opened = 0;
        while (opened < steps.Count && total >= steps[opened].NeededKeyCount)
            total -= steps[opened++].NeededKeyCount;
        return (opened, total);
    }

    /// <summary>The next door; behind the last one, the last one open.</summary>
    public KeyBlazeStepViewModel StepAt(int total)
    {
        if (steps.Count == 0)
            return new KeyBlazeStepViewModel(0, 1, 0, null);
        var (opened, rest) = Walk(total);
        var step = steps[Math.Min(opened, steps.Count - 1)];
        int keys = opened == steps.Count ? step.NeededKeyCount : rest;
        return new KeyBlazeStepViewModel(keys, step.NeededKeyCount, keys, step.RewardModel);
    }

    /// <summary>The way of the bar, door by door. After an open door the next one is shown, also without a key.</summary>
    public List<KeyBlazeStepViewModel> StepsBetween(int seen, int total)
    {
        List<KeyBlazeStepViewModel> way = [];
        var (door, keys) = Walk(seen);
        for (int gain = total - seen; (gain > 0 || way is [.., { OpensDoor: true }]) && door < steps.Count; door++, keys = 0)
        {
            int need = steps[door].NeededKeyCount;
            int target = Math.Min(need, keys + gain);
            way.Add(new KeyBlazeStepViewModel(keys, need, target, steps[door].RewardModel));
            gain -= target - keys;
        }

        return way;
    }

    public static KeyBlazeAnimationType TypeOf(IReadOnlyList<KeyBlazeStepViewModel> way)
    {
        int opened = way.Count(step => step.OpensDoor);
        return way.Count == 0 ? KeyBlazeAnimationType.NoAnimation
            : way.Any(step => step is { OpensDoor: true, RewardModel.CurrencyType: CurrencyType.Chest }) ? KeyBlazeAnimationType.ChestReward
            : opened switch
            {
                0 => KeyBlazeAnimationType.OnlyProgressBar,
                1 => KeyBlazeAnimationType.SoloReward,
                _ => KeyBlazeAnimationType.MultiReward,
            };
    }
}
