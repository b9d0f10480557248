using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>What an item of a drawn board says about itself in the level file.</summary>
public interface IEditorContent : IComponent
{
    /// <summary>Shares nothing with the item.</summary>
    BoardItemModel GetModel(BoardPosition position);

    /// <summary>The cars that it is or holds, boxes among them.</summary>
    IEnumerable<BoardItemModel> GetCars();
}
