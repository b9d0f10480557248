using Modules.Infrastructure;

namespace Modules.Contexts.Home.Events;

/// <summary>What the tasks of Potion Kitchen ask for. The values are saved, and the backend sends them.</summary>
public enum MagicLabTaskType
{
    None = 0,

    /// <summary>Added: won levels that are super hard.</summary>
    SuperHardLevel = 1,

    /// <summary>Reached: the highest step of the key event.</summary>
    KeyBlazeStepReach = 2,

    /// <summary>Added: hats of the streak tournament.</summary>
    StreakRaceCollectFlag = 3,

    /// <summary>Reached: the greatest height in the broom streak.</summary>
    BroomStreakStepReach = 4,
}

/// <summary>
/// An event has something for the lab, which may run or not: how much was added, or what was reached. What was reached before the lab began
/// it finds in <see cref="Application.Features.GameFeatures.ReachedForLab"/>.
/// </summary>
public sealed class LabNewsSignal : Signal<MagicLabTaskType, int>;
