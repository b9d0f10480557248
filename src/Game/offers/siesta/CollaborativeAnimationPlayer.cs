using Engine.Hosting;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.NoAdsOffer;

/// <summary>Keeps a pop-up lively: at an interval it plays some of its animations, chosen by chance.</summary>
public sealed class CollaborativeAnimationPlayer : Component, IIntervalUpdate
{
    public required IReadOnlyList<SimpleAnimation> Animations { get; init; }

    public float IntervalAsSeconds { get; init; } = 1;

    /// <summary>At the most as many as there are.</summary>
    public int AnimationsToPlayAtSameTime { get; init; } = 1;

    public void IntervalUpdate() => PlayRandomAnimation();

    public void PlayRandomAnimation()
    {
        foreach (int index in GenerateUniqueRandomNumbers(0, Animations.Count - 1, AnimationsToPlayAtSameTime))
            Animations[index].PlayAnimation();
    }

    /// <summary>So many different numbers, both ends included, in any order.</summary>
    public static int[] GenerateUniqueRandomNumbers(int min, int max, int count)
    {
        if (count > max - min + 1)
            throw new ArgumentException("Count cannot be greater than the range of numbers.");
        int[] numbers = [.. Enumerable.Range(min, max - min + 1)];
        World.Current.Random.Shuffle(numbers);
        return numbers[..count];
    }

    protected override void OnCreated() => ContextsContainer.Get<CustomUpdater>().AddIntervalUpdate(this, IntervalAsSeconds);

    protected override void OnDestroyed() => ContextsContainer.Get<CustomUpdater>().RemoveIntervalUpdate(this);
}
