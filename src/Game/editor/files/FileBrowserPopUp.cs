using Engine.Content;
using Engine.Storage;
using Engine.Time;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

public sealed class FileBrowser : IFileBrowser
{
    public async Task<string?> Ask(FileDialog dialog)
    {
        var question = new FileBrowserArguments { Name = nameof(FileBrowserPopUp), Dialog = dialog };
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(question);
        return question.Path;
    }
}

public sealed class FileBrowserArguments() : PopUpArguments
{
    public required FileDialog Dialog { get; init; }

    public string? Path { get; set; }
}

/// <summary>Folders and files of the machine.</summary>
public sealed class FileBrowserPopUp(EditorManager editor) : PopUp<FileBrowserArguments>
{
    private const float Width = 15, Height = 13.2f;
    private const int LongestName = 120;

    private readonly List<(Image Plate, string Folder)> _links = [];
    private readonly List<(Image Plate, FileFilter Filter)> _filters = [];
    private FileFilter _filter = FileFilter.All;
    private string _folder = "";
    private Label _place = null!;
    private WritingField _name = null!;
    private ListView<Entry> _files = null!;
    private Button _choose = null!;

    private sealed record Entry(string Name, string Path, bool IsFolder);

    private FileDialog Dialog => Arguments.Dialog;

    private static string GameLevels => Resources.PlaceOf("DefaultLevels");

    private static IEnumerable<(string Name, string Folder)> Links =>
    [
        ("Home", Environment.GetFolderPath(Environment.SpecialFolder.UserProfile)),
        ("Levels", GameLevels),
        ("Desktop", Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory)),
    ];

    protected override UIElement Build()
    {
        _filter = Dialog.Filters[0];
        _name = Field(Dialog.FileName ?? "", _ => { }, 6.6f, LongestName);
        _name.Editor.MostShown = 22;
        _place = Text("", TextLook.Body, 7.2f, Engine.Rendering.TextAlignment.Left);
        _files = List<Entry>(9, 7, Row, new ListOptions { Gap = 0.1f });
        var up = PictureButton(
            Picture("ui/button-round", 0.9f).With(Icon("icons/arrow", 0.5f), 0, 0.04f), () => Open(Path.GetDirectoryName(_folder) ?? _folder));
        var browser = Room(Width, Height).With(Sliced("ui/panel", Width, Height))
            .With(Plate(Dialog.Title), 0, Height / 2).With(CloseButton(Close), 7.2f, 6.3f)
            .With(Sliced("ui/field", 9.5f, 1.1f).With(_place, -0.5f, 0.02f).With(up, 4.1f, 0.02f), 2.2f, 4.85f)
            .With(Sliced("ui/tray-cream", 9.5f, 7.5f), 2.2f, 0.2f).With(_files, 2.2f, 0.2f)
            .With(_name, 0.75f, -4.9f)
            .With(_choose = ButtonOf(ButtonLook.Primary with { Size = new(2.7f, 1.24f), TextSize = 0.66f }, Dialog.Button, Choose), 5.6f, -4.9f);
        _name.Editor.Changed += _ => ShowWhetherNamed();
        ShowWhetherNamed();
        float y = 4.85f;
        foreach (var (name, folder) in Links.Where(link => Offers(link.Folder)))
        {
            _links.Add((Choice(browser, name, y, () => Open(folder)), folder));
            y -= 1.3f;
        }

        for (int i = 0; i < Dialog.Filters.Length; i++)
        {
            var filter = Dialog.Filters[i];
            _filters.Add((Choice(browser, filter.Name, -4.9f + (Dialog.Filters.Length - 1 - i) * 1.3f, () => Choose(filter)), filter));
        }

        Open(Offers(editor.LastFolder) ? editor.LastFolder : Links.First().Folder);
        return EditorLooks.Smaller(browser, 0.66f);
    }

    /// <summary>What is saved among the game's own levels would be gone with the next build.</summary>
    private bool Offers(string folder) => Directory.Exists(folder) && (Dialog.FileName is null || folder != GameLevels);

    private static Image Choice(UIElement browser, string name, float y, Action choose)
    {
        var plate = Sliced("ui/row", 3.9f, 1.14f);
        browser.With(PictureButton(plate.With(Text(name, TextLook.Body, 3.4f), 0, 0.05f), choose), -5, y);
        return plate;
    }

    private RowOf<Entry> Row()
    {
        Entry? shown = null;
        var plate = Sliced("ui/row", 9, 1.1f);
        var icon = Icon("editor/sheet", 0.8f);
        var name = Text("", TextLook.Body, 6.8f, Engine.Rendering.TextAlignment.Left);
        var row = PictureButton(plate.With(icon, -3.85f, 0.06f).With(name, 0.3f, 0.05f), () => Choose(shown!));
        return new(row, entry =>
        {
            shown = entry;
            name.Text = entry.Name;
            icon.Sprite = Art.Get(entry.IsFolder ? "editor/folder" : FileFilter.Images.Accepts(entry.Name) ? "editor/trace" : "editor/sheet");
            plate.Sprite = Art.Get(!entry.IsFolder && entry.Name == _name.Text ? "ui/row-own" : "ui/row");
        });
    }

    private void Open(string folder)
    {
        List<Entry> entries = [];
        try
        {
            var place = new DirectoryInfo(folder);
            entries.AddRange(Seen(place.EnumerateDirectories()));
            entries.AddRange(Seen(place.EnumerateFiles()).Where(file => _filter.Accepts(file.Name)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            SignalBus.Get<InformTextSignal>().Invoke($"This folder can't be opened: {e.Message}");
            return;
        }

        (_folder, editor.LastFolder) = (folder, folder);
        _place.Text = string.Join(" / ", folder.Split(Path.DirectorySeparatorChar, StringSplitOptions.RemoveEmptyEntries).TakeLast(2));
        _files.Fill(entries, at: 0);
        foreach (var (plate, link) in _links)
            Light(plate, link == folder);
        foreach (var (plate, filter) in _filters)
            Light(plate, filter == _filter);
    }

    private static IEnumerable<Entry> Seen(IEnumerable<FileSystemInfo> found) => found
        .Where(entry => !entry.Name.StartsWith('.') && !entry.Attributes.HasFlag(FileAttributes.Hidden))
        .OrderBy(entry => entry.Name, StringComparer.OrdinalIgnoreCase)
        .Select(entry => new Entry(entry.Name, entry.FullName, entry is DirectoryInfo));

    private static void Light(Image plate, bool isChosen) => plate.Sprite = Art.Get(isChosen ? "ui/row-own" : "ui/row");

    private void Choose(FileFilter filter)
    {
        _filter = filter;
        Open(_folder);
    }

    private void Choose(Entry entry)
    {
        if (entry.IsFolder)
            Open(entry.Path);
        else if (entry.Name == _name.Text)
            Choose(); // the second click on it
        else
        {
            _name.Text = entry.Name;
            _files.Refresh();
            ShowWhetherNamed();
        }
    }

    private void ShowWhetherNamed() => _choose.Look().IsOff = string.IsNullOrWhiteSpace(_name.Text);

    private void Choose() => ChooseAsync().Forget();

    private async Task ChooseAsync()
    {
        string name = Path.GetFileName(_name.Text.Trim());
        if (name.Length == 0)
            return;
        // As it will be saved, or a file with that name would be replaced unasked.
        if (Path.GetExtension(Dialog.FileName) is { } ending && !name.EndsWith(ending, StringComparison.Ordinal))
            name += ending;
        string path = Path.Combine(_folder, name);
        if (Dialog.FileName is not null && File.Exists(path) && await AreYouSurePopUp.Ask(
            $"{name} is there already.\nDo you want to overwrite it?", "Yes", "No", "") != AreYouSurePopUpResult.Yes)
            return;
        Arguments.Path = path;
        Close();
    }
}
