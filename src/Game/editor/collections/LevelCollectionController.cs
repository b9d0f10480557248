using System.Text.RegularExpressions;
using Engine.Scenes;
using Engine.Time;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Modules.LevelEditor;

/// <summary>The levels that all authors share: opens them, and keeps the drawn one under two names.</summary>
public sealed partial class LevelCollectionController : Component
{
    private const string Unreachable = "The level store can't be reached";

    private List<string> _collections = [];
    private List<string> _levels = [];
    private LevelCollectionService _levelCollectionService = null!;
    private EditorManager _editorManager = null!;
    private EditorInputSystem _editorInputSystem = null!;
    private string _selectedCollectionName = "";
    private string _selectedLevelName = "";

    public required WritingField SelectedCollectionNameInputField { get; init; }

    public required WritingField SelectedLevelNameInputField { get; init; }

    /// <summary>Turns while the store is asked.</summary>
    public required GameObject LoadingBar { get; init; }

    public ListView<string> CollectionList { get; set; } = null!;

    public ListView<string> LevelList { get; set; } = null!;

    public string SelectedCollectionName
    {
        get => _selectedCollectionName;
        set => _selectedCollectionName = RemoveHiddenChars(value);
    }

    public string SelectedLevelName
    {
        get => _selectedLevelName;
        set => _selectedLevelName = RemoveHiddenChars(value);
    }

    public void CreateCollection() => Run(async () =>
    {
        if (!IsNamed("Collection", SelectedCollectionName))
            return;
        if (!await _levelCollectionService.CreateCollection(SelectedCollectionName))
            Inform(Unreachable);
        await UpdateView();
    });

    public void CreateEmptyLevel() => CreateEmptyLevelAsync().Forget();

    public void OnCollectionSelected(string collectionName) => Run(async () =>
    {
        Select(collectionName, SelectedLevelName);
        await UpdateLevels();
    });

    /// <summary>Opens it.</summary>
    public void OnLevelSelected(string levelName) => OpenLevel(levelName).Forget();

    /// <summary>The "Save" of the page.</summary>
    public void SaveButton() => SaveDrawnLevel().Forget();

    public Task<bool> SaveSelectedLevel(string levelData) => SaveLevel(levelData, SelectedCollectionName, SelectedLevelName);

    public async Task<bool> SaveLevel(string levelData, string collectionName, string levelName)
    {
        if (!IsNamed("Collection", collectionName) || !IsNamed("Level", levelName))
            return false;
        if (_editorManager.IsColorCount0)
        {
            Inform("!Color count is 0");
            return false;
        }

        bool isOwn = _editorManager.LastSavedOrOpenedCollectionName == collectionName && _editorManager.LastSavedOrOpenedLevelName == levelName;
        if (!isOwn && !await MayReplace(collectionName, levelName))
            return false;
        BlockView();
        try
        {
            bool isKept = await _levelCollectionService.SaveLevel(collectionName, levelName, levelData);
            Inform(isKept ? "Saved" : $"{Unreachable}: the level was not saved");
            if (isKept)
                await UpdateView();
            return isKept;
        }
        finally
        {
            UnblockView();
        }
    }

    public async Task UpdateView()
    {
        if (await _levelCollectionService.GetCollectionNames() is not { } collections)
        {
            Inform(Unreachable);
            return;
        }

        _collections = collections;
        await UpdateLevels();
    }

    public void BlockView()
    {
        LoadingBar.SetActive(true);
        _editorInputSystem.Deactivate();
    }

    public void UnblockView()
    {
        LoadingBar.SetActive(false);
        _editorInputSystem.Activate();
    }

    protected override void OnCreated()
    {
        _levelCollectionService = ContextsContainer.Get<LevelCollectionService>();
        _editorManager = ContextsContainer.Get<EditorManager>();
        _editorInputSystem = ContextsContainer.Get<EditorInputSystem>();
        SelectedCollectionNameInputField.Editor.Ended += name => SelectedCollectionName = name;
        SelectedLevelNameInputField.Editor.Ended += name => SelectedLevelName = name;
        LoadingBar.SetActive(false);
        UpdateView().Forget();
    }

    private static void Inform(string text) => SignalBus.Get<InformTextSignal>().Invoke(text);

    private static bool IsNamed(string what, string name)
    {
        if (LevelCollectionService.IsName(name))
            return true;
        Inform(name.Length == 0 ? $"{what} name is empty"
            : $"{what} names can't have {string.Join(' ', LevelCollectionService.Forbidden.ToCharArray())} nor blanks at an end");
        return false;
    }

    /// <summary>Printable letters of the plainest kind; what else a clipboard brings along is not seen and not found again.</summary>
    private static string RemoveHiddenChars(string input) => HiddenChars().Replace(input, "");

    [GeneratedRegex("[^ -~]+")]
    private static partial Regex HiddenChars();

    private async Task<bool> MayReplace(string collectionName, string levelName)
    {
        BlockView();
        bool? isThere = await _levelCollectionService.IsLevelExist(collectionName, levelName);
        UnblockView();
        if (isThere is null)
            Inform($"{Unreachable}: the level was not saved");
        if (isThere != true)
            return isThere == false;
        string question = $"collection : {collectionName} \n level : {levelName} \n Already exist. \n Do you want to overwrite?";
        return await AreYouSurePopUp.Ask(question, "Yes", "No", "Cancel") == AreYouSurePopUpResult.Yes;
    }

    private async Task SaveDrawnLevel()
    {
        var (collection, level) = (SelectedCollectionName, SelectedLevelName);
        if (_editorManager.IsLevelValid() && await SaveLevel(_editorManager.GetLevelJsonAsString(), collection, level))
            _editorManager.OnLevelKept($"{collection} {level}", collection, level);
    }

    private async Task CreateEmptyLevelAsync()
    {
        if (!await _editorManager.MayLeaveLevel())
            return;
        _editorManager.CreateEmptyLevel();
        Select("", "");
    }

    private async Task OpenLevel(string levelName)
    {
        if (!await _editorManager.MayLeaveLevel())
            return;
        string collection = SelectedCollectionName;
        BlockView();
        string? text = await _levelCollectionService.GetLevelData(collection, levelName);
        UnblockView();
        if (text is null)
            Inform(Unreachable);
        else if (_editorManager.LoadLevel(text))
        {
            Select(collection, levelName);
            _editorManager.OnLevelKept($"{collection} {levelName}", collection, levelName);
        }
    }

    private async Task UpdateLevels()
    {
        if (SelectedCollectionName.Length > 0)
            _levels = await _levelCollectionService.GetLevelsInCollection(SelectedCollectionName) ?? _levels;
        CollectionList.Fill(_collections);
        LevelList.Fill(_levels);
    }

    private void Select(string collection, string level)
    {
        (SelectedCollectionName, SelectedLevelName) = (collection, level);
        (SelectedCollectionNameInputField.Text, SelectedLevelNameInputField.Text) = (collection, level);
        CollectionList.Refresh();
        LevelList.Refresh();
    }

    private void Run(Func<Task> work) => RunAsync(work).Forget();

    /// <summary>Nothing else can be touched meanwhile, and everything can afterwards, however it ends.</summary>
    private async Task RunAsync(Func<Task> work)
    {
        BlockView();
        try
        {
            await work();
        }
        finally
        {
            UnblockView();
        }
    }
}
