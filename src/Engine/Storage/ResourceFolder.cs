namespace Engine.Storage;

/// <summary>Files that are found by their path below one folder, with or without their extension, whatever the case of the letters.</summary>
public sealed class ResourceFolder
{
    private readonly Dictionary<string, string> _files = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<string> _paths = [];

    public ResourceFolder(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            _paths.Add(path);
            _files[path] = file;
            _files.TryAdd(Path.ChangeExtension(path, null), file);
        }
    }

    /// <summary>The place on disk, or none.</summary>
    public string? Find(string path) => _files.GetValueOrDefault(path.Replace('\\', '/').Trim('/'));

    public bool Has(string path) => Find(path) is not null;

    public string? Text(string path) => Find(path) is { } file ? File.ReadAllText(file) : null;

    public byte[]? Bytes(string path) => Find(path) is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>The paths of all files in a folder and below it, in alphabetical order.</summary>
    public IEnumerable<string> Below(string folder)
    {
        string start = folder.Trim('/') + "/";
        return _paths.Where(path => path.StartsWith(start, StringComparison.OrdinalIgnoreCase));
    }
}
