namespace Engine.Storage;

/// <summary>What ships with the game: the Content folder beside the program.</summary>
public static class Resources
{
    private static readonly Lazy<ResourceFolder> BuiltIn = new(() => new ResourceFolder(PlaceOf("")));

    public static ResourceFolder Folder => BuiltIn.Value;

    /// <summary>One of its folders on disk.</summary>
    public static string PlaceOf(string folder) => Path.Combine(AppContext.BaseDirectory, "Content", folder);

    public static bool Has(string path) => Folder.Has(path);

    /// <summary>The text of a file such as "DefaultConfigs/Player", or none.</summary>
    public static string? Text(string path) => Folder.Text(path);

    public static byte[]? Bytes(string path) => Folder.Bytes(path);
}
