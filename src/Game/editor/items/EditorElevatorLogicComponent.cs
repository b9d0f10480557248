using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>An elevator as its pieces share it. It ends with the last of them.</summary>
public sealed class EditorElevatorLogicComponent(int id)
{
    public int Id => id;

    public List<EditorElevatorComponent> ElevatorComponents { get; } = [];

    /// <summary>What rises, the first layer first.</summary>
    public List<ElevatorLayerModel> ElevatorLayerModels { get; set; } = [];

    public EditorElevatorComponent? Head => ElevatorComponents.Find(piece => piece.IsPositionValid);

    public IEnumerable<BoardPosition> Positions => ElevatorComponents.Where(piece => piece.IsPositionValid).Select(piece => piece.BoardPosition);

    public void AddExtension(EditorElevatorComponent elevatorComponent)
    {
        elevatorComponent.LogicComponent = this;
        elevatorComponent.OnElevatorIdChanged(id);
        ElevatorComponents.Add(elevatorComponent);
    }

    /// <summary>What would have risen into its cell is gone too.</summary>
    public void RemoveExtension(EditorElevatorComponent elevatorComponent)
    {
        ElevatorComponents.Remove(elevatorComponent);
        if (elevatorComponent.IsPositionValid)
            for (int layer = 0; layer < ElevatorLayerModels.Count; layer++)
                RemoveBoardItem(layer, elevatorComponent.BoardPosition);
    }

    /// <summary>To a layer that is there, or to a new one behind a last one that isn't empty.</summary>
    public bool CanAddNewLayer(int layer) =>
        layer + 1 < ElevatorLayerModels.Count || (layer + 1 == ElevatorLayerModels.Count && GetLayerContent(layer).Count > 0);

    public void AddToBoardItemModels(int currentLayer, BoardPosition boardPosition, BoardItemModel boardItemModel)
    {
        if (currentLayer >= ElevatorLayerModels.Count)
            ElevatorLayerModels.Add(new ElevatorLayerModel());
        RemoveBoardItem(currentLayer, boardPosition);
        ElevatorLayerModels[currentLayer].ElevatorContentModels.Add(
            new ElevatorContentModel { BoardPositionModel = boardPosition.ToBoardPositionModel(), BoardItemModel = boardItemModel });
    }

    public List<ElevatorContentModel> GetLayerContent(int layerIndex) =>
        layerIndex < ElevatorLayerModels.Count ? ElevatorLayerModels[layerIndex].ElevatorContentModels : [];

    public void RemoveBoardItem(int currentLayer, BoardPosition boardPosition)
    {
        var contents = GetLayerContent(currentLayer);
        int index = contents.FindIndex(content => content.BoardPositionModel.ToBoardPosition() == boardPosition);
        if (index >= 0)
            contents.RemoveAt(index);
    }

    public IEnumerable<BoardItemModel> GetCars() =>
        ElevatorLayerModels.SelectMany(layer => layer.ElevatorContentModels).Select(content => content.BoardItemModel).OfType<BoardItemModel>();

    public ElevatorBoardItemModel GetModel() => new()
    {
        ElevatorPositions = [.. Positions.Select(position => position.ToBoardPositionModel())],
        ElevatorLayerModels = ElevatorLayerModels.ConvertAll(ElevatorUtils.CopyLayer),
    };
}

/// <summary>Numbers never come twice on a board.</summary>
public sealed class EditorElevatorIdProvider : IService
{
    private int _id;

    public void Initialize() => _id = 0;

    public void Dispose() => _id = 0;

    public int GetNextId() => ++_id;
}
