using System.Text;
using Engine.Hosting;
using Engine.Scenes;
using Engine.Storage;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>Nobody can be asked whether changes may go when the window is closed or the program killed. They are there again at the next start.</summary>
public sealed class UnsavedLevel : Component, IFrameHook
{
    private const float Patience = 1; // a virus scanner that looks at the file is none of the author's worries

    private bool _isChanged;
    private float _refusedFor;

    public required EditorManager EditorManager { get; init; }

    private static string Place => Path.Combine(World.Current.Files.Persistent, "unsaved.json");

    public void OnFrame(float seconds)
    {
        if (!_isChanged)
            return;
        try
        {
            if (EditorManager.IsLevelEdited)
                SafeFile.Write(Place, Encoding.UTF8.GetBytes(EditorManager.GetLevelJsonAsString()));
            else
                File.Delete(Place);
            (_isChanged, _refusedFor) = (false, 0); // not before: while the disk refuses, each frame tries again
        }
        catch (Exception)
        {
            if (_refusedFor < Patience && (_refusedFor += seconds) >= Patience)
                SignalBus.Get<InformTextSignal>().Invoke("Unsaved changes would be lost if you closed the editor. Is the disk full?");
            throw;
        }
    }

    protected override void OnStarted()
    {
        SignalBus.Get<EditedLevelChangedSignal>().Subscribe(() => _isChanged = true);
        if (!File.Exists(Place))
            return;
        if (EditorManager.LoadLevel(File.ReadAllText(Place)))
            EditorManager.OnLevelEdited();
        else
            File.Move(Place, Place + ".damaged", overwrite: true); // set aside, so that the next start is quiet
    }
}
