using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>A question-mark box, which tells the author what it hides.</summary>
public sealed class EditorQuestionMarkComponent(EditorQuestionMarkBoardItemView view) : IEditorContent
{
    private static readonly BasicCarBoardItemModel Open = new() { BasicCarType = BasicCarType.Black };

    private BoardItemModel? _boardItemModel;

    public void SetBasicCarBoardItemModel(BoardItemModel? boardItemModel)
    {
        _boardItemModel = boardItemModel;
        if (boardItemModel is BasicCarBoardItemModel car)
            view.SetHidden(car.BasicCarType, car.KeyModel?.KeyId ?? 0);
    }

    public BoardItemModel? GetHidedBoardItemModel() => _boardItemModel;

    public BoardItemModel GetModel(BoardPosition position) => new QuestionMarkBoardItemModel { BoardItemModel = (_boardItemModel ?? Open).Copy() };

    public IEnumerable<BoardItemModel> GetCars() => _boardItemModel is null ? [] : [_boardItemModel];

    public void Dispose() => SetBasicCarBoardItemModel(Open);
}
