using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>The board that is drawn, and what may be done to it.</summary>
public sealed partial class EditorManager : Component
{
    private const int Seed = 12345;

    private EditorCellGrid _editorCellGrid = null!;
    private EditorSpawnerSystem _editorSpawnerSystem = null!;
    private EditorBoardItemFactory _boardItemFactory = null!;

    public required EditorElevatorLayerManager EditorElevatorLayerManager { get; init; }

    public required GridRenderer GridRenderer { get; init; }

    public required GridRenderer DetailsGridRenderer { get; init; }

    public required EditorBoardPositionManager EditorBoardPositionManager { get; init; }

    public required EditorBoardPositionManager DetailsEditorBoardPositionManager { get; init; }

    public required WritingField ColorCountInputField { get; init; }

    public required WritingField TestJsonInputField { get; init; }

    public required TunnelEditorInputSaveButton TunnelEditorInputSaveButton { get; init; }

    public required CrossroadEditorInputSaveButton CrossroadEditorInputSaveButton { get; init; }

    /// <summary>Frames the cell under the pointer.</summary>
    public required GameObject PointerMark { get; init; }

    /// <summary>The drawn board as it was when a test began.</summary>
    public LevelModel? CachedLevelModel { get; private set; }

    /// <summary>It has changes that were not saved.</summary>
    public bool IsLevelEdited { get; private set; }

    /// <summary>None for a new level, and for one from a file.</summary>
    public string? LastSavedOrOpenedLevelName { get; private set; }

    public string? LastSavedOrOpenedCollectionName { get; private set; }

    /// <summary>What the author calls the level, from wherever it came.</summary>
    public string LevelTitle { get; private set; } = "";

    /// <summary>Where the author chose a file last.</summary>
    public string LastFolder { get; set; } = "";

    /// <summary>Begins anew with each board, so that the same steps fill the same queues.</summary>
    public Random Chance { get; private set; } = new(Seed);

    public string TestJson => TestJsonInputField.Text;

    public int GetColorCountInput => EditorInputSaveButton.GetValueOfInputField(ColorCountInputField);

    public bool IsColorCount0 => ColorCountInputField.Text is "0" or "";

    private static EditorInputSystem EditorInputSystem => ContextsContainer.EditorContext!.Container.GetInstance<EditorInputSystem>()!;

    public void CreateEmptyLevel()
    {
        Replace(null);
        SetNames("", null, null);
    }

    /// <summary>Puts the level of this text in the place of the drawn one. A text that is none leaves everything as it is, and says why.</summary>
    public bool LoadLevel(string content)
    {
        if (ReadLevel(content) is not { } level)
            return false;
        Replace(level.CellGridModel);
        SetNames("", null, null);
        return true;
    }

    public string GetLevelJsonAsString() => LevelModelUtils.Write(GetLevelModel());

    /// <summary>During a test the board is put away, and this is how it was.</summary>
    public LevelModel GetLevelModel() => !EditorMode.IsOnEditorContext && CachedLevelModel is { } drawn
        ? drawn
        : EditorCellGridToLevelModelConverter.GetLevelModel(_editorCellGrid);

    public void CacheLevelModel() => CachedLevelModel = GetLevelModel();

    public void ReturnToCachedLevel()
    {
        bool isEdited = IsLevelEdited;
        string colors = ColorCountInputField.Text;
        Lay(CachedLevelModel?.CellGridModel);
        (IsLevelEdited, ColorCountInputField.Text) = (isEdited, colors);
    }

    /// <summary>Takes everything off the board; touches on it don't count until another one is laid.</summary>
    public void Dispose()
    {
        CloseDetailsGrid();
        _editorCellGrid.Dispose();
        GridRenderer.Object.SetActive(false);
    }

    public void InitializeCellGridAndSpawnerSystem(CellGridModel? cellGridModel)
    {
        Chance = new Random(Seed);
        ContextsContainer.Get<EditorElevatorIdProvider>().Initialize(); // the old board is gone with its numbers
        _editorCellGrid = NewGrid();
        _editorSpawnerSystem = new EditorSpawnerSystem(_editorCellGrid, _boardItemFactory, EditorBoardPositionManager);
        if (cellGridModel is null)
            _editorSpawnerSystem.Initialize(_editorCellGrid.Width, _editorCellGrid.Height);
        else
            _editorSpawnerSystem.Initialize(cellGridModel);
        UpdateCarAmounts();
    }

    public void SetBackgroundPath(string backgroundPath)
    {
        EditorMode.BackgroundPath = backgroundPath;
        Inform("Background is set");
        SignalBus.Get<BackgroundChangedSignal>().Invoke(backgroundPath);
    }

    /// <summary>Asks before changes are lost that were not saved.</summary>
    public async Task<bool> MayLeaveLevel() => !IsLevelEdited || await AreYouSurePopUp.Ask(
        "This level has changes that were not saved.\nDo you want to lose them?", "Yes", "No", "", "Not saved") == AreYouSurePopUpResult.Yes;

    /// <summary>The level lies in a file or in a collection now.</summary>
    public void OnLevelKept(string title, string? collectionName = null, string? levelName = null)
    {
        IsLevelEdited = false;
        SetNames(title, collectionName, levelName);
    }

    public void OnLevelEdited()
    {
        IsLevelEdited = true;
        ColorCountInputField.Text = "0";
        SignalBus.Get<EditedLevelChangedSignal>().Invoke();
    }

    /// <summary>Cars leave in threes. Those without a colour can fill up others, and make threes of their own.</summary>
    public bool IsLevelValid()
    {
        bool isValid = OpenColors.CanLeaveInThrees(_editorCellGrid.GetAmountsByCarType());
        if (!isValid)
            Inform("The car amount is not valid ");
        return isValid;
    }

    public void UpdateCarAmounts()
    {
        var amounts = _editorCellGrid.GetAmountsByCarType();
        SignalBus.Get<UpdateCarAmountsSignal>().Invoke(amounts);
        SignalBus.Get<TotalBoardItemChangedSignal>().Invoke(amounts.Values.Sum());
        JoinNeighbours(_editorCellGrid);
    }

    /// <summary>None, after it was said why, if the text is no level that can be drawn here.</summary>
    public static LevelModel? ReadLevel(string content)
    {
        try
        {
            var level = LevelModelUtils.Read(content);
            if (level.GridWidth <= EditorCellGrid.Columns && level.GridHeight <= EditorCellGrid.Rows)
                return level;
            string most = $"{EditorCellGrid.Columns} x {EditorCellGrid.Rows}";
            Inform($"This board has {level.GridWidth} x {level.GridHeight} cells, and at most {most} can be drawn");
        }
        catch (LevelFileException e)
        {
            Inform(e.InnerException is null ? $"This is no level: {e.Message}" : "This is no level"); // else it speaks of JSON and types
        }

        return null;
    }

    /// <summary>Shows what a touch would change, with the item in hand if there is one.</summary>
    public void ShowPointer(Vector2 position, EditorBoardItemView? inHand)
    {
        var (grid, size) = GridRenderer.IsValid(position.X, position.Y) ? (GridRenderer, EditorBoardPositionManager.CellSize)
            : DetailsGridRenderer.IsValid(position.X, position.Y) ? (DetailsGridRenderer, DetailsEditorBoardPositionManager.CellSize)
            : (null, 0);
        PointerMark.SetActive(grid is not null);
        inHand?.Object.SetActive(grid is not null);
        if (grid is null)
            return;
        var place = new Vector3(grid.GetSnapPosition(position.X, position.Y), 0);
        PointerMark.Scaled(size).Transform.Position = place;
        inHand?.Object.Scaled(size).Transform.Position = place;
    }

    protected override void OnCreated()
    {
        _boardItemFactory = ContextsContainer.Get<EditorBoardItemFactory>();
        EditorElevatorLayerManager.SetEditorManager(this);
        EditorElevatorLayerManager.DeactivateButtons();
        DetailsGridRenderer.Object.SetActive(false);
        PointerMark.SetActive(false);
        InitializeCellGridAndSpawnerSystem(null);
        SetNames("", null, null);
    }

    private static EditorCellGrid NewGrid()
    {
        var grid = new EditorCellGrid(EditorCellGrid.Columns, EditorCellGrid.Rows);
        grid.InitializeCells();
        grid.InitializeNeighbors();
        return grid;
    }

    private static void Inform(string text) => SignalBus.Get<InformTextSignal>().Invoke(text);

    private void Replace(CellGridModel? cells)
    {
        CachedLevelModel = null;
        Lay(cells);
        IsLevelEdited = false;
        ColorCountInputField.Text = "0";
    }

    private void Lay(CellGridModel? cells)
    {
        Dispose();
        InitializeCellGridAndSpawnerSystem(cells);
        GridRenderer.Object.SetActive(true);
        EditorInputSystem.Refresh();
    }

    private void SetNames(string title, string? collectionName, string? levelName)
    {
        (LevelTitle, LastSavedOrOpenedCollectionName, LastSavedOrOpenedLevelName) = (title, collectionName, levelName);
        SignalBus.Get<EditedLevelChangedSignal>().Invoke();
    }

    /// <summary>Hedges and elevators grow together over their cells.</summary>
    private static void JoinNeighbours(EditorCellGrid grid)
    {
        foreach (var cell in grid)
        {
            (cell.BoardItem?.BoardItemView as EditorWallBoardItemView)?.SetNeighbours(
                (x, y) => grid.Find(cell.BoardPosition + new BoardPosition(x, y))?.BoardItem is EditorWallBoardItem);
            if (cell.OverBoardItem is { } piece)
                ((EditorElevatorBoardItemView)piece.BoardItemView!).SetNeighbours((x, y) =>
                    grid.Find(cell.BoardPosition + new BoardPosition(x, y))?.OverBoardItem?.GetComponent<EditorElevatorComponent>() is { } beside
                    && beside.LogicComponent == piece.GetComponent<EditorElevatorComponent>()!.LogicComponent);
        }
    }
}
