using System.Text;
using Engine.Hosting;
using Engine.Storage;

namespace Modules.Infrastructure;

/// <summary>Files of the game, each in one of its folders. A reader finds the old content or the new one, never half of it.</summary>
public static class PersistentData
{
    public static void Save(string text, string directory, string fileName) => Save(Encoding.UTF8.GetBytes(text), directory, fileName);

    public static void Save(byte[] bytes, string directory, string fileName) => SafeFile.Write(PathOf(directory, fileName), bytes);

    /// <summary>The files are small: written in one go, with the error in the task.</summary>
    public static Task SaveAsync(string text, string directory, string fileName) => Run(() =>
    {
        Save(text, directory, fileName);
        return true;
    });

    public static bool TryLoad(string directory, string fileName, out string text)
    {
        string path = PathOf(directory, fileName);
        bool exists = File.Exists(path);
        text = exists ? File.ReadAllText(path) : "";
        return exists;
    }

    public static Task<string?> TryLoadAsync(string directory, string fileName) =>
        Run(() => TryLoad(directory, fileName, out string text) ? text : null);

    public static bool IsExist(string directory, string fileName) => File.Exists(PathOf(directory, fileName));

    /// <summary>Whether somebody else has the file open; a missing file counts as in use.</summary>
    public static bool IsInUse(string directory, string fileName)
    {
        try
        {
            using var file = new FileStream(PathOf(directory, fileName), FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    public static void Delete(string directory, string fileName)
    {
        string path = PathOf(directory, fileName);
        if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>Empties the folder that the engine keeps for this game's files, and nothing beside it.</summary>
    public static void DeleteAll()
    {
        var folder = new DirectoryInfo(World.Current.Files.Persistent);
        if (!folder.Exists)
            return;
        foreach (var file in folder.GetFiles())
            file.Delete();
        foreach (var inner in folder.GetDirectories())
            inner.Delete(recursive: true);
    }

    private static string PathOf(string directory, string fileName)
    {
        string root = World.Current.Files.Persistent;
        string path = Path.GetFullPath(Path.Combine(root, directory, fileName));
        // File names come from downloaded catalogues, so they may say anything.
        if (!path.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"\"{directory}/{fileName}\" is outside the game's folder.", nameof(fileName));
        return path;
    }

    private static async Task<T> Run<T>(Func<T> work)
    {
        await Task.CompletedTask;
        return work();
    }
}
