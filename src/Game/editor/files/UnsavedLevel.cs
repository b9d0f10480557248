using System.Text;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Storage;

namespace Modules.LevelEditor;

/// <summary>A window that is closed can't ask whether changes may go. They are there again at the next start.</summary>
public sealed class UnsavedLevel : Component, IQuitHook
{
    public required EditorManager EditorManager { get; init; }

    private static string Place => Path.Combine(World.Current.Files.Persistent, "unsaved.json");

    public void OnQuit()
    {
        if (EditorManager.IsLevelEdited)
            SafeFile.Write(Place, Encoding.UTF8.GetBytes(EditorManager.GetLevelJsonAsString()));
        else
            File.Delete(Place); // not before: a crash would take the level along
    }

    protected override void OnStarted()
    {
        if (File.Exists(Place) && EditorManager.LoadLevel(File.ReadAllText(Place)))
            EditorManager.OnLevelEdited();
    }
}
