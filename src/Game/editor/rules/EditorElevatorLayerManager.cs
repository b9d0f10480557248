using System.Globalization;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Leafs through the layers of an elevator.</summary>
public sealed class EditorElevatorLayerManager : Component
{
    private EditorManager _editorManager = null!;
    private EditorElevatorLogicComponent? _lastLogicComponent;
    private BoardPosition _lastBoardPosition;

    /// <summary>Shown only while an elevator is open.</summary>
    public required GameObject Buttons { get; init; }

    public required Label TitleText { get; init; }

    public required Label LayerText { get; init; }

    /// <summary>0 is the one that rises first.</summary>
    public int CurrentLayer { get; private set; }

    public void SetEditorManager(EditorManager editorManager) => _editorManager = editorManager;

    public void ActivateButtons(BoardPosition boardPosition, EditorElevatorLogicComponent logicComponent, int layer)
    {
        (_lastBoardPosition, _lastLogicComponent, CurrentLayer) = (boardPosition, logicComponent, layer);
        TitleText.Text = $"Elevator {logicComponent.Id.ToString(CultureInfo.InvariantCulture)}";
        LayerText.Text = $"Layer {layer.ToString(CultureInfo.InvariantCulture)}";
        Buttons.SetActive(true);
    }

    public void DeactivateButtons() => Buttons.SetActive(false);

    public void SelectLayer(ElevatorLayerDirection direction)
    {
        int layer = CurrentLayer + (direction == ElevatorLayerDirection.Next ? 1 : -1);
        if (layer < 0 || _lastLogicComponent is null || (layer > CurrentLayer && !_lastLogicComponent.CanAddNewLayer(CurrentLayer)))
            return;
        _editorManager.CloseDetailsGrid();
        _editorManager.OpenOverBoardItemDetailsGrid(_lastBoardPosition, layer);
    }
}
