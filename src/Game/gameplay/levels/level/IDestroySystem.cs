using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Takes an item off the board: out of the dictionary, out of traffic, back to its pool. Once only.</summary>
public interface IDestroySystem
{
    void Destroy(IBoardItem boardItem);
}
