using System.Text;
using Engine.Hosting;
using Engine.Storage;
using Engine.Time;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>A button that works with a file of the author's machine.</summary>
public abstract class FileButton : Button
{
    protected const string Ending = ".json";

    protected static readonly FileFilter[] Levels = [FileFilter.Levels, FileFilter.All];

    protected static readonly FileFilter[] Pictures = [FileFilter.Images, FileFilter.Texts, FileFilter.All];

    protected static EditorManager EditorManager => ContextsContainer.Get<EditorManager>();

    public void OnClick() => Run().Forget();

    public sealed override void OnSelectSuccess() => OnClick();

    protected static Task<string?> Ask(FileDialog dialog) => ContextsContainer.Get<IFileBrowser>().Ask(dialog);

    protected static void Inform(string text) => SignalBus.Get<InformTextSignal>().Invoke(text);

    protected abstract Task Work();

    /// <summary>Disks fail: that is the author's to know, not the game's to end.</summary>
    private async Task Run()
    {
        try
        {
            await Work();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Inform($"That failed: {e.Message}");
        }
    }
}

public sealed class LevelLoadButton : FileButton
{
    protected override async Task Work()
    {
        if (!await EditorManager.MayLeaveLevel() || await Ask(new FileDialog("Load Level", "Load", Levels)) is not { } path)
            return;
        if (!File.Exists(path) || !path.EndsWith(Ending, StringComparison.Ordinal))
            Inform("Invalid file path");
        else if (EditorManager.LoadLevel(File.ReadAllText(path)))
            EditorManager.OnLevelKept(Path.GetFileNameWithoutExtension(path));
    }
}

public sealed class LevelSaveButton : FileButton
{
    protected override async Task Work()
    {
        if (!EditorManager.IsLevelValid() || await Ask(new FileDialog("Save File", "Save", Levels, "level1.json")) is not { } path)
            return;
        if (!path.EndsWith(Ending, StringComparison.Ordinal))
            path += Ending; // else it could not be opened again
        SafeFile.Write(path, Encoding.UTF8.GetBytes(EditorManager.GetLevelJsonAsString()), survivesPowerLoss: true);
        EditorManager.OnLevelKept(Path.GetFileNameWithoutExtension(path));
        Inform("Saved");
    }
}

/// <summary>Chooses a picture to draw after.</summary>
public sealed class OpenFileBrowserButton : FileButton
{
    protected override async Task Work()
    {
        if (await Ask(new FileDialog("Select Files", "Load", Pictures)) is { } path)
            EditorManager.SetBackgroundPath(path);
    }
}

/// <summary>Chooses a picture for the mouse.</summary>
public sealed class CursorViewController : FileButton
{
    protected override async Task Work()
    {
        if (await Ask(new FileDialog("Select Files", "Load", Pictures)) is not { } path || !File.Exists(path))
            return;
        if (TextureUtil.LoadPNG(path) is { } picture)
            World.Current.Device.ShowCursor(picture, picture.Width / 2, 0);
        else
            Inform("This is no picture");
    }
}
