using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Which boards the player gets at which level.</summary>
public interface ILevelModelService : IRestartableService
{
    LevelAndLevelConfigModel GetLevelAndLevelConfigModelAsync(int level);

    /// <summary>
    /// The first board that the player will get if nothing changes until then. None can be read: none. Who has seen all boards of a level
    /// gets one by chance, and may get another one than this. Only to be read: the level will be played on it.
    /// </summary>
    Task<LevelModel?> Foresee(int level);

    LevelDifficultyType GetLevelDifficulty(int level);

    bool TryGetBlockerTypeToIntroduce(int level, int splitIndex, out BoardItemType blockerType);

    void SaveBlockerIsIntroduced(BoardItemType blockerType);

    LevelConfigModel GetLevelConfigModel(int level);
}
