using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>The interface around the board.</summary>
public sealed class GamePlayUI : PerspectiveUIRoot
{
    public void OnLevelStart(LevelAndLevelConfigModel level, int splitIndex)
    {
    }

    public void OnLevelEnd()
    {
    }

    public void SetLevelId(string? levelId)
    {
    }
}
