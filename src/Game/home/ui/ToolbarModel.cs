using Engine.Scenes;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Home.UI;

/// <summary>Who asks for a tooltip bubble; it selects the bubble's body.</summary>
public enum ToolbarContext
{
    CanyonRoad = 0,
    Tower = 1,
    JetpackRace = 2,
    Daily = 3,
    EndlessPortal = 4,
    PlainText = 5,
    TaskMission = 6,
    Null = 7,
}

/// <summary>A request for a tooltip bubble.</summary>
public sealed class ToolbarModel
{
    public required object Requester { get; init; }

    /// <summary>The point that the arrow touches.</summary>
    public required Transform SpawnPositionTransform { get; init; }

    public string? Text { get; init; }

    /// <summary>Its inner rewards are shown.</summary>
    public RewardModel? RewardModel { get; init; }

    /// <summary>When set, the bubble follows it.</summary>
    public Transform? Parent { get; init; }

    /// <summary>The bubble hangs below the point instead of standing above it.</summary>
    public bool DownwardsToolbar { get; init; }

    public ToolbarContext ToolbarContext { get; init; }
}
