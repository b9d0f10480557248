/*
 * Holds two buttons that act on the whole level, one starting an empty level after the editor
 * agrees and one queueing the command that leads from the editor to play.
 */
using Engine.Time;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Begins a new level.</summary>
public sealed class CreateEmptyLevelButton : Button
{
    /// <summary>
    /// Nobody awaits the question, so the click returns at once and the level changes only when the
    /// answer is yes.
    /// </summary>
    public void OnClick() => Create().Forget();

    public override void OnSelectSuccess() => OnClick();

    private static async Task Create()
    {
        var editor = ContextsContainer.Get<EditorManager>();
        if (await editor.MayLeaveLevel())
            editor.CreateEmptyLevel();
    }
}

/// <summary>Plays the drawn level.</summary>
public sealed class TestButton : Button
{
    public void OnClick() => CommandExecutor.QueueCommand(CommandPool.GetCommand<EditorSceneToGamePlaySceneCommand>());

    public override void OnSelectSuccess() => OnClick();
}
