namespace Engine.Storage;

/// <summary>
/// Where this game keeps its data. The settings stand beside the folders, so that emptying a folder never touches them.
/// </summary>
public sealed class Files
{
    private readonly string _root;

    internal Files(string root, Action<string> warn)
    {
        _root = Path.GetFullPath(root);
        Persistent = Path.Combine(_root, "files");
        Temporary = Path.Combine(_root, "temporary");
        Services = Path.Combine(_root, "services");
        try
        {
            Directory.CreateDirectory(Persistent);
            Directory.CreateDirectory(Temporary);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            warn($"The folder \"{_root}\" can't be written, so this game will not be saved.");
        }
    }

    /// <summary>For what must be there next time.</summary>
    public string Persistent { get; }

    /// <summary>For what can be made or fetched again.</summary>
    public string Temporary { get; }

    /// <summary>For what stand-ins of outside services know. A real service keeps it elsewhere, whatever happens to the game's own data.</summary>
    public string Services { get; }

    internal string Settings => Path.Combine(_root, "settings.json");

    internal string DeviceId => Path.Combine(_root, "device");
}
