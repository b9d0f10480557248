using Modules.Contexts.GamePlay.BoardItems;

namespace Modules.Contexts.GamePlay.Board;

/// <summary>Takes items off the board: out of the dictionary, out of traffic, back to their pools. Once only.</summary>
public interface IDestroySystem
{
    void Destroy(IBoardItem boardItem);

    List<IBoardItem> GetBoardItems();

    void Destroy(List<IBoardItem> boardItems);
}
