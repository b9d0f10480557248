using Modules.Contexts.Application.Levels;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>How screens show that a level is hard.</summary>
internal static class Difficulty
{
    private const string Chili = "icons/chili";

    public static Mood ToMood(this LevelDifficultyType difficulty) => difficulty switch
    {
        LevelDifficultyType.Hard => Mood.Hard,
        LevelDifficultyType.SuperHard => Mood.SuperHard,
        _ => Mood.Normal,
    };

    /// <summary>Hangs the tag on a panel's title, at the corner where the level's sign wears it during play; normal levels have none.</summary>
    public static PanelView WithDifficulty(this PanelView panel, LevelDifficultyType difficulty)
    {
        if (Tag(difficulty) is { } tag)
            panel.Title!.With(tag, 2.1f, -0.68f);
        return panel;
    }

    /// <summary>Null for a normal level.</summary>
    public static CounterView? Tag(LevelDifficultyType difficulty) => difficulty switch
    {
        LevelDifficultyType.Hard => HardTag(),
        LevelDifficultyType.SuperHard => SuperHardTag(),
        _ => null,
    };

    public static CounterView HardTag() => Kit.Tag("Hard", Chili);

    /// <summary>With a second chili.</summary>
    public static CounterView SuperHardTag()
    {
        var tag = Kit.Tag("Super hard", Chili);
        tag.Plate.With(Icon(Chili, 0.8f), tag.Size.X / 2 + 0.05f);
        return tag;
    }
}
