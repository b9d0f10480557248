using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.Application.Startup;
using Modules.Contexts.GamePlay.Levels;
using Modules.Contexts.GamePlay.Loop;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>
/// Plays the drawn board, or the text in the field for it, as players would, also one with faults: what is wrong stands beside it.
/// </summary>
public sealed class EditorSceneToGamePlaySceneCommand : ICommand
{
    private const int ShortestText = 11;
    private const int Coins = 100_000;
    private const int Seconds = 60_000;
    private const int LongestName = 12; // the sign grows with it, and has the clock and a button beside it

    public async Task ExecuteAsync()
    {
        if (!ContextsContainer.IsEditorContext)
            return;
        var editor = ContextsContainer.Get<EditorManager>();
        bool isText = editor.TestJson.Length >= ShortestText;
        var level = isText ? EditorManager.ReadLevel(editor.TestJson) : editor.GetLevelModel();
        if (level is null)
            return;
        OpenColors.Paint(level);
        var faults = BoardFaults.OfDraft(level, out string? breaking);
        if (breaking is not null)
        {
            SignalBus.Get<InformTextSignal>().Invoke($"This can't be tested: {breaking}");
            return;
        }

        editor.CacheLevelModel();
        EditorMode.LevelModel = level;
        ContextsContainer.Get<EditorInputSystem>().Refresh();
        editor.Dispose();
        EditorMode.IsOnEditorContext = false;
        var root = ContextsContainer.Get<CanvasUIRoot>();
        await new LoadSceneCommand { SceneName = SceneNames.GamePlay, IsAdditive = true, IsAsync = true }.ExecuteAsync();
        CommandExecutor.QueueCommand(CommandPool.GetCommand<BootstrapGamePlayContextCommand>());
        root.Hide();
        ((BasicLevelManager)ContextsContainer.Get<ILevelManager>()).LevelOnTrial = new LevelAndLevelConfigModel
        {
            LevelNameForUsers = isText || editor.LevelTitle.Length is 0 or > LongestName ? "Test" : editor.LevelTitle,
            LevelConfigModel = new LevelConfigModel { LevelDuration = Seconds },
            LevelModels = [level],
        };
        ContextsContainer.Get<InventoryService>().SetForDebugger(CurrencyType.Coin, Coins);
        ReturnToEditorSceneButton.Show(faults);
    }
}
