using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;
using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What templates are made with.</summary>
/// <param name="Root">All items stand below it.</param>
internal sealed record BlockerParts(
    GameObject Root, BoardItemVisualConfig Visuals, BoardItemStrategyPool Strategies, ScreenEdgeDetector? ScreenEdges);

/// <summary>All that the board asks of a kind of blocker. A kind overrides what it needs, and joins the game in <see cref="BlockerKinds"/>.</summary>
/// <param name="models">The classes of its objects in level files, the item's own first.</param>
internal abstract class BlockerKind(BoardItemType type, params Type[] models)
{
    public BoardItemType Type => type;

    public IReadOnlyList<Type> Models => models;

    public abstract BoardItemMono CreateTemplate(BlockerParts parts);

    /// <summary>What a free road means for it: nothing, unless it says so.</summary>
    public virtual IBoardItemEnableStrategy StrategyOf(BoardItemStrategyPool strategies) => strategies.TunnelEnableStrategy;

    /// <summary>The cars and boxes that it brings.</summary>
    public virtual IEnumerable<BoardItemModel> Inside(BoardItemModel model) => [];

    /// <summary>Refuses an entry of a level file that no board can be built from.</summary>
    public virtual void Check(LevelModelCheck check, string place, BoardItemModel model)
    {
    }

    /// <summary>Names what can't be played.</summary>
    public virtual void FindFaults(BoardFaults faults, (int X, int Y) place, BoardItemModel model)
    {
    }

    /// <summary>The item has its place and gets what the level file says of it.</summary>
    public virtual void SetUp(IBoardItem item, BoardItemModel model, Cell cell, LiveBoard board)
    {
    }

    /// <summary>All items stand in their cells; no road was looked for yet.</summary>
    public virtual void BeforeRoads(LiveBoard board)
    {
    }

    public virtual void AfterRoads(LiveBoard board)
    {
    }

    public virtual void PlayBegins(LiveBoard board)
    {
    }
}
