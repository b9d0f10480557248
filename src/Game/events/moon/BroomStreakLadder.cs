using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>What a ladder looks like to somebody who has seen the cat at a certain height.</summary>
public static class BroomStreakLadder
{
    /// <summary>One entry for each win count, from the ground to the top.</summary>
    /// <param name="chests">What the stops bring, by their places; there may be fewer.</param>
    /// <param name="isOpen">Whether the chest at a win count lies open already.</param>
    public static List<BroomStreakStepViewModel> Describe(
        IReadOnlyList<BroomStreakStepConfigModelCache> ladder, IReadOnlyList<RewardModel?> chests, int seenWinCount, Predicate<int> isOpen)
    {
        List<BroomStreakStepViewModel> steps = [];
        for (int i = 0; i < ladder.Count; i++)
        {
            var stop = ladder[i];
            var way = new BroomStreakStepViewModel
            {
                IsIntermediateStep = true,
                UpperMainStep = stop.Step,
                LowerMainStep = ladder[Math.Max(0, i - 1)].Step,
                UpperCheckPointStep = ladder[stop.IsCheckpoint ? i : Math.Min(i + 1, ladder.Count - 1)].Step,
                LowerCheckPointStep = ladder[Math.Max(0, i > 0 && ladder[i - 1].IsCheckpoint ? i - 1 : i - 2)].Step,
            };
            while (steps.Count < stop.Step)
                steps.Add(Seen(way with { Step = steps.Count }));
            steps.Add(Seen(way with
            {
                Step = stop.Step,
                IsIntermediateStep = false,
                RewardModel = chests.ElementAtOrDefault(i),
                ChestType = stop.ChestViewType,
                IsCheckpoint = stop.IsCheckpoint,
            }));
        }

        return steps;

        BroomStreakStepViewModel Seen(BroomStreakStepViewModel step) =>
            step with { IsClaimed = seenWinCount >= step.Step, IsRewardClaimedAlready = isOpen(step.Step) };
    }

    /// <summary>How much of the way between its two stops a win count has covered: 1 on a stop, 0 on the ground.</summary>
    public static float FillRatio(IReadOnlyList<BroomStreakStepConfigModelCache> ladder, int winCount)
    {
        for (int i = 1; i < ladder.Count; i++)
            if (winCount <= ladder[i].Step)
                return (winCount - ladder[i - 1].Step) / (float)(ladder[i].Step - ladder[i - 1].Step);
        return ladder.Count > 0 ? 1 : 0;
    }
}
