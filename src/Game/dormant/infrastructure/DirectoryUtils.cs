namespace Modules.Infrastructure;

/// <summary>Folders that may or may not be there. Files of the game are read and written with <see cref="PersistentData"/>.</summary>
public static class DirectoryUtils
{
    public static bool DirectoryExists(string path) => Directory.Exists(path);

    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);

    public static void DeleteDirectory(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
    }

    public static List<string> GetFilesInDirectory(string path) => Directory.Exists(path) ? [.. Directory.GetFiles(path)] : [];

    public static List<string> GetDirectoriesInDirectory(string path) => Directory.Exists(path) ? [.. Directory.GetDirectories(path)] : [];
}
