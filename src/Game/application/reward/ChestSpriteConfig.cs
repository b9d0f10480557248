namespace Modules.Contexts.Application.Reward;

/// <summary>The chests, from plain to grand. Their numbers count from 1; unknown ones are the first.</summary>
public sealed class ChestSpriteConfig
{
    public static readonly ChestSpriteConfig Default = new();

    private IReadOnlyList<string> Sprites { get; } = ["chests/chest-1", "chests/chest-2", "chests/chest-3", "chests/chest-4"];

    public string GetSprite(int chestId) => Sprites[chestId >= 1 && chestId <= Sprites.Count ? chestId - 1 : 0];

    /// <summary>The same chest, open.</summary>
    public string GetOpenSprite(int chestId) => GetSprite(chestId) + "-open";
}
