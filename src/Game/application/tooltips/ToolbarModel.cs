using Engine.Scenes;
using Modules.Contexts.Application.Reward;

namespace Modules.Contexts.Application.Tooltips;

/// <summary>A request for a tooltip bubble. It shows what there is: the sentence, the rewards, or both.</summary>
public sealed class ToolbarModel
{
    public required object Requester { get; init; }

    /// <summary>The point that the tip touches; the bubble follows it.</summary>
    public required Transform SpawnPositionTransform { get; init; }

    /// <summary>How far below that point the thing ends: there the tip touches it when the bubble hangs.</summary>
    public float Height { get; init; }

    public string? Text { get; init; }

    /// <summary>Its inner rewards are shown.</summary>
    public RewardModel? RewardModel { get; init; }

    /// <summary>The bubble hangs below the point instead of standing above it.</summary>
    public bool DownwardsToolbar { get; init; }
}
