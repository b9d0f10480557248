using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Something without anything to set: it goes back into the file as it came.</summary>
public sealed class EditorKeptItemComponent(BoardItemModel usual) : IEditorContent
{
    private BoardItemModel? _model;

    public void SetModel(BoardItemModel? model) => _model = model;

    public BoardItemModel GetModel(BoardPosition position) => (_model ?? usual).Copy();

    public IEnumerable<BoardItemModel> GetCars() => [];

    public void Dispose() => _model = null;
}
