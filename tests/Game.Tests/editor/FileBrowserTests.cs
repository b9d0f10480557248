using Engine.Storage;
using Modules.Infrastructure;
using Modules.LevelEditor;

namespace Game.Tests.Editor;

public sealed class FileBrowserTests : EditorRun
{
    /// <summary>Saving adds the ending, and the file with it would be gone.</summary>
    [Fact]
    public void A_name_without_its_ending_replaces_no_file_unasked()
    {
        string folder = Directory.CreateTempSubdirectory("browser-").FullName;
        SafeFile.Write(Path.Combine(folder, "mine.json"), "{}"u8.ToArray());
        Editor.LastFolder = folder;
        var asked = new FileBrowser().Ask(new FileDialog("Save File", "Keep", [FileFilter.Levels], "level1.json"));
        Host.Run(1);
        ContextsContainer.Get<CanvasUIRoot>().Object.GetBelow<FileBrowserPopUp>()!.Object.GetBelow<WritingField>()!.Text = "mine";
        Author.TapButton("Keep");
        Author.TapButton("Yes");
        Assert.Equal(Path.Combine(folder, "mine.json"), Host.Await(asked));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The next build would put the game's own level back in its place.</summary>
    [Fact]
    public void A_changed_level_of_the_game_is_saved_elsewhere()
    {
        string levels = Editor.LastFolder = Resources.PlaceOf("DefaultLevels");
        var asked = new FileBrowser().Ask(new FileDialog("Save File", "Keep", [FileFilter.Levels], "021-1a changed.json"));
        Host.Run(1);
        Author.TapButton("Keep");
        Assert.NotEqual(levels, Path.GetDirectoryName(Host.Await(asked)));
    }
}
