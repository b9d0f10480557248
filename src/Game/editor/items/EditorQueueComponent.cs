using Modules.Contexts.GamePlay.BoardItems;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Something that releases cars one after another. Entries are replaced, never changed.</summary>
public abstract class EditorQueueComponent : IEditorContent
{
    private List<BoardItemModel> _boardItemModels = [];

    protected int CarCount => _boardItemModels.Count(item => item is BasicCarBoardItemModel);

    protected int BoxCount => _boardItemModels.Count(item => item is QuestionMarkBoardItemModel);

    public virtual void Initialize(IBoardItem boardItem) => _boardItemModels = [];

    /// <summary>The first comes out first.</summary>
    public List<BoardItemModel> GetBoardItemModels() => _boardItemModels;

    public IEnumerable<BoardItemModel> GetCars() => _boardItemModels;

    public abstract BoardItemModel GetModel(BoardPosition position);

    protected void SetQueue(IEnumerable<BoardItemModel> boardItemModels)
    {
        _boardItemModels = [.. boardItemModels];
        OnBoardItemModelsChanged();
    }

    /// <summary>Cars and boxes; what else a file may have there never comes out.</summary>
    protected List<BoardItemModel> CopyQueue() =>
        [.. _boardItemModels.Where(item => item is BasicCarBoardItemModel or QuestionMarkBoardItemModel).Select(BoardItemModelCopies.Copy)];

    protected abstract void OnBoardItemModelsChanged();
}

public sealed class EditorTunnelComponent(EditorTunnelBoardItemView editorTunnelBoardItemView) : EditorQueueComponent
{
    private BoardPosition _direction;
    private TunnelCurtainModel? _tunnelCurtainModel;

    public override void Initialize(IBoardItem boardItem)
    {
        base.Initialize(boardItem);
        SetCurtainModel(null);
        OnBoardItemModelsChanged();
    }

    /// <summary>From the tunnel to its exit.</summary>
    public void SetDirection(BoardPosition direction)
    {
        _direction = direction;
        editorTunnelBoardItemView.SetDirection(direction);
    }

    public void SetBoardItemModels(IEnumerable<BoardItemModel> boardItemModels, TunnelCurtainModel? curtainModel)
    {
        _tunnelCurtainModel = curtainModel;
        SetQueue(boardItemModels);
    }

    public void SetCurtainModel(TunnelCurtainModel? curtainModel) => _tunnelCurtainModel = curtainModel;

    public BoardPosition GetDirection() => _direction;

    public TunnelCurtainModel? GetTunnelCurtainModel() => _tunnelCurtainModel;

    public override BoardItemModel GetModel(BoardPosition position) => new TunnelBoardItemModel
    {
        BoardItemModels = CopyQueue(),
        TargetBoardPosition = (position + _direction).ToBoardPositionModel(),
        TunnelCurtainModel = _tunnelCurtainModel?.Copy(),
    };

    protected override void OnBoardItemModelsChanged() =>
        editorTunnelBoardItemView.SetCount(CarCount, BoxCount, _tunnelCurtainModel?.CurtainLength ?? 0);
}

public sealed class EditorCrossroadComponent(EditorCrossroadBoardItemView editorCrossroadBoardItemView) : EditorQueueComponent
{
    public override void Initialize(IBoardItem boardItem)
    {
        base.Initialize(boardItem);
        OnBoardItemModelsChanged();
    }

    public void SetBoardItemModels(IEnumerable<BoardItemModel> boardItemModels) => SetQueue(boardItemModels);

    /// <summary>It feeds the exit row.</summary>
    public override BoardItemModel GetModel(BoardPosition position) => new CrossroadBoardItemModel
    {
        BoardItemModels = CopyQueue(), TargetBoardPosition = new BoardPosition(position.x, 0).ToBoardPositionModel(),
    };

    protected override void OnBoardItemModelsChanged() => editorCrossroadBoardItemView.SetCount(CarCount, BoxCount);
}
