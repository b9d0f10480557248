namespace Modules.Contexts.GamePlay.Levels;

/// <summary>The seeds of the level files in one place.</summary>
public sealed class LevelCatalog
{
    public List<string> Seeds { get; set; } = [];
}
