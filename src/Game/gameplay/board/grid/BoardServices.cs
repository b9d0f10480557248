using Modules.Contexts.GamePlay.Levels;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>What the cells of a board need of the game around them.</summary>
public sealed class BoardServices
{
    public required CustomUpdater Updater { get; init; }

    public BoardItemDictionary Items { get; init; } = new();

    public CellAnimationConfig CellAnimationConfig { get; init; } = new();
}
