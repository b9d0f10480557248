using Modules.Contexts.GamePlay.Serialization;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>What waits in tunnels, on side streets and below lifts.</summary>
internal static class QueuedCars
{
    /// <summary>The car, also out of its box; none in a wall.</summary>
    public static BasicCarBoardItemModel? Find(BoardItemModel? item) =>
        (item is QuestionMarkBoardItemModel box ? box.BoardItemModel : item) as BasicCarBoardItemModel;

    /// <summary>Boxes open on their way out of a queue.</summary>
    public static IEnumerable<BasicCarBoardItemModel> Unpack(IEnumerable<BoardItemModel?> queue) => queue.Select(Find).OfType<BasicCarBoardItemModel>();
}
