namespace Engine.Storage;

/// <summary>What ships with the game: the Content folder beside the program.</summary>
public static class Resources
{
    private static readonly Lazy<ResourceFolder> BuiltIn = new(() => new ResourceFolder(Path.Combine(AppContext.BaseDirectory, "Content")));

    public static ResourceFolder Folder => BuiltIn.Value;

    public static bool Has(string path) => Folder.Has(path);

    /// <summary>The text of a file such as "DefaultConfigs/Player", or none.</summary>
    public static string? Text(string path) => Folder.Text(path);

    public static byte[]? Bytes(string path) => Folder.Bytes(path);
}
