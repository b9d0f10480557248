using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

public sealed class EditorBasicCarComponent(EditorBasicCarView editorBasicCarView) : IEditorContent
{
    public BasicCarType BasicCarType { get; private set; }

    /// <summary>No tool gives a car a key: it is kept as the file has it.</summary>
    public KeyModel? KeyModel { get; private set; }

    public void SetBoardItemType(BasicCarType basicCarType)
    {
        BasicCarType = basicCarType;
        editorBasicCarView.SetCarType(basicCarType);
    }

    public void SetKeyModel(KeyModel? keyModel)
    {
        KeyModel = keyModel;
        editorBasicCarView.SetKey(keyModel?.KeyId ?? 0);
    }

    public BoardItemModel GetModel(BoardPosition position) => Model.Copy();

    public IEnumerable<BoardItemModel> GetCars() => [Model];

    public void Dispose() => SetKeyModel(null);

    private BasicCarBoardItemModel Model => new() { BasicCarType = BasicCarType, KeyModel = KeyModel };
}
