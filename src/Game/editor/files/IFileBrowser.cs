namespace Modules.LevelEditor;

/// <summary>Files of one kind, by their endings; without any: all files.</summary>
public sealed record FileFilter(string Name, params string[] Extensions)
{
    public static readonly FileFilter All = new("All files");
    public static readonly FileFilter Levels = new(".json", ".json");
    public static readonly FileFilter Images = new("Images", ".jpg", ".png");
    public static readonly FileFilter Texts = new("Text Files", ".txt", ".pdf");

    public bool Accepts(string path) =>
        Extensions.Length == 0 || Extensions.Contains(Path.GetExtension(path), StringComparer.OrdinalIgnoreCase);
}

/// <summary>What the author is asked for.</summary>
/// <param name="Filters">The first is chosen.</param>
/// <param name="FileName">Proposed for a new file; none when one is to be opened.</param>
public sealed record FileDialog(string Title, string Button, FileFilter[] Filters, string? FileName = null);

/// <summary>Lets the author choose a file of the machine.</summary>
public interface IFileBrowser
{
    /// <summary>The chosen path, or none.</summary>
    Task<string?> Ask(FileDialog dialog);
}
