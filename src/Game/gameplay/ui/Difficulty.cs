using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>How screens show that a level is hard.</summary>
internal static class Difficulty
{
    public static Mood ToMood(this LevelDifficultyType difficulty) => difficulty switch
    {
        LevelDifficultyType.Hard => Mood.Hard,
        LevelDifficultyType.SuperHard => Mood.SuperHard,
        _ => Mood.Normal,
    };

    /// <summary>Hangs the chili on a panel's title; normal levels have none.</summary>
    public static PanelView WithDifficulty(this PanelView panel, LevelDifficultyType difficulty) => difficulty switch
    {
        LevelDifficultyType.Hard => panel.Hang(Tag("Hard", "icons/chili"), new(0.5f, 1), new(1, 0.6f)),
        LevelDifficultyType.SuperHard => panel.Hang(Tag("Super hard", "icons/chili"), new(0.5f, 1), new(0.8f, 0.6f)),
        _ => panel,
    };
}
