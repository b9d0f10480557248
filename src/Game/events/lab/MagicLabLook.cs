using Modules.Contexts.Home.Events;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>What stages and tasks look like.</summary>
public static class MagicLabLook
{
    public const string Scenery = "events/lab/cellar";

    private static readonly string[] Paints = ["green", "blue", "pink", "orange", "purple"];

    private static readonly int[] Chests = [1, 1, 2, 3, 4];

    private static readonly MagicLabTaskConfigsByType[] Tasks =
    [
        new(MagicLabTaskType.SuperHardLevel, "icons/chili", "Super hard wins: {0}", "Win levels with two chilies."),
        new(MagicLabTaskType.KeyBlazeStepReach, "icons/key", "Open door {0} in Key Lane", "Each win brings keys."),
        new(MagicLabTaskType.StreakRaceCollectFlag, "icons/hat", "Hats to collect: {0}", "Each win brings hats."),
        new(MagicLabTaskType.BroomStreakStepReach, "icons/cat-on-broom", "Reach height {0} in Moon Ride", "Each win lifts the cat."),
    ];

    /// <summary>Everything that is cooked in a stage has this colour. Stages count from 1.</summary>
    public static string PaintOf(int stageId) => Paints[Math.Clamp(stageId, 1, Paints.Length) - 1];

    public static int ChestOf(int stageId) => Chests[Math.Clamp(stageId, 1, Chests.Length) - 1];

    public static MagicLabTaskConfigsByType GetTaskConfigByType(MagicLabTaskType type) =>
        Array.Find(Tasks, task => task.MagicLabTaskType == type) ?? Tasks[0];
}

/// <param name="Description">Reads well with every number, also with 1.</param>
/// <param name="Hint">How to get on with it.</param>
public sealed record MagicLabTaskConfigsByType(MagicLabTaskType MagicLabTaskType, string Sprite, string Description, string Hint);
