using Engine.Hosting;
using Modules.Infrastructure;

namespace Modules.LevelEditor;

/// <summary>
/// Collections of levels. The store only knows files: each belongs to the collection whose name its own begins with. None as an answer
/// means that the store can't be reached, an empty one that there is nothing.
/// </summary>
public sealed class LevelCollectionService(LevelCollectionRemoteService levelCollectionRemoteService) : IService
{
    private const char Between = '_';
    private const string Ending = ".json";

    /// <summary>The first two part the names of a file, and no system's file names have the others.</summary>
    public const string Forbidden = "_./\\:*?\"<>|";

    /// <summary>Others would not be found again, or would lead elsewhere.</summary>
    public static bool IsName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.All(static letter => letter is >= ' ' and <= '~' && !Forbidden.Contains(letter)) && name.Trim() == name;

    public async Task<List<string>?> GetCollectionNames() => (await GetFiles())?.Select(CollectionOf).Distinct().ToList();

    public async Task<List<string>?> GetLevelsInCollection(string collection) =>
        (await GetFiles())?.Where(file => CollectionOf(file) == collection).Select(LevelOf).Where(level => level.Length > 0).ToList();

    public Task<string?> GetLevelData(string collection, string levelName) => levelCollectionRemoteService.GetLevel(FileOf(collection, levelName));

    /// <summary>None when nobody can tell. On most systems a name in other capitals is the same file.</summary>
    public async Task<bool?> IsLevelExist(string collectionName, string levelName) =>
        (await GetFiles())?.Contains(FileOf(collectionName, levelName), StringComparer.OrdinalIgnoreCase);

    /// <summary>A file without a level marks a collection that is still empty. Answers whether the store has it now.</summary>
    public async Task<bool> CreateCollection(string collection) =>
        await levelCollectionRemoteService.SaveLevel(FileOf(collection, ""), "{}") is not null;

    public async Task<bool> SaveLevel(string collection, string levelName, string levelData) =>
        await levelCollectionRemoteService.SaveLevel(FileOf(collection, levelName), levelData) is not null;

    /// <summary>Only the copy on this machine; the store keeps its own.</summary>
    public static void DeleteLevelData(string collection, string levelName)
    {
        if (!IsName(collection) || !IsName(levelName))
            return;
        string folder = Path.Combine(World.Current.Files.Persistent, "Resources", "LevelCollections", collection);
        if (Directory.Exists(folder))
            File.Delete(Path.Combine(folder, levelName + Ending));
    }

    private async Task<List<string>?> GetFiles() => (await levelCollectionRemoteService.GetLevels())?.Levels;

    private static string FileOf(string collection, string level) => collection + Between + level + Ending;

    private static string CollectionOf(string file) => file.Split(Between)[0];

    private static string LevelOf(string file) => file.Split(Between) is [_, var level, ..] ? level.Split('.')[0] : "";
}
