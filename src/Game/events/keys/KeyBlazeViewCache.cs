namespace Modules.Contexts.Home.KeyBlaze;

/// <summary>What home knows of the event when the player comes there. The steps that play the last win go by it, whatever has changed since.</summary>
public sealed record KeyBlazeViewCache
{
    public KeyBlazeAnimationType KeyBlazeAnimationType { get; init; }

    public IReadOnlyList<KeyBlazeStepViewModel> KeyBlazeStepViewModels { get; init; } = [];

    public KeyBlazeProgressViewModel LastSeenMultiplierBarViewModel { get; init; }

    public KeyBlazeProgressViewModel CurrentMultiplierBarViewModel { get; init; }

    public bool IsAllStepsAreClaimed { get; init; }

    public bool ShouldIntroduce { get; init; }

    public bool ShouldFirstShow { get; init; }

    /// <summary>What the difficulty of the last won level counted.</summary>
    public int LevelMultiplierForLevelWinAnimation { get; init; }

    /// <summary>The last door is behind the player: of the streak there is nothing more to tell.</summary>
    public bool ShouldPlayStreakMultiplierStepAnimation() => !IsAllStepsAreClaimed && LastSeenMultiplierBarViewModel != CurrentMultiplierBarViewModel;

    public bool ShouldPlayRewardAnimation() =>
        KeyBlazeAnimationType is KeyBlazeAnimationType.SoloReward or KeyBlazeAnimationType.MultiReward or KeyBlazeAnimationType.ChestReward;

    public bool ShouldPlayAnimation() => KeyBlazeAnimationType != KeyBlazeAnimationType.NoAnimation;
}
