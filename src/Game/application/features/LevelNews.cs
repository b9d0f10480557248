using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Features;

/// <param name="Number">The player's level.</param>
public sealed record StartedLevel(int Number, LevelDifficultyType Difficulty);

/// <param name="Number">The player's level when it was played.</param>
public sealed record WonLevel(int Number, LevelDifficultyType Difficulty, LevelAndLevelConfigModel Model);

/// <param name="IsGivenUp">Stuck and given up; otherwise it was quit from the pause menu.</param>
public sealed record LostLevel(int Number, LevelDifficultyType Difficulty, LevelAndLevelConfigModel Model, bool IsGivenUp);

public static class Shares
{
    /// <summary>Tells all whose place lies between these two, in their order. One that fails is reported, and the next one hears it.</summary>
    public static void Tell<T>(this OrderedList<Action<T>> shares, T news, int first = int.MinValue, int end = int.MaxValue)
    {
        foreach (var share in shares.Between(first, end))
            Guard.Run(() => share(news));
    }

    public static void Tell(this OrderedList<Action> shares)
    {
        foreach (var share in shares)
            Guard.Run(share);
    }
}
