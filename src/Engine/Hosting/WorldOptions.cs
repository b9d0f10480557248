using Engine.Time;

namespace Engine.Hosting;

/// <summary>What a world needs to know before it begins. Empty values stand for the real thing.</summary>
public sealed record WorldOptions
{
    public IClock? Clock { get; init; }

    public int? Seed { get; init; }

    /// <summary>The folder for everything that is saved; by default one that the system may empty.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Somebody tries the game out and may change what a player can't.</summary>
    public bool IsForDebugging { get; init; }

    public int Width { get; init; } = 540;

    public int Height { get; init; } = 960;
}
