using System.Text;
using Engine.Hosting;
using Engine.Storage;
using Modules.Contexts.Application.Backend.Local;
using Newtonsoft.Json.Linq;

namespace Modules.LevelEditor;

/// <summary>The authors' store, as the built-in backend keeps it: a folder with a file for each level.</summary>
public sealed class LevelStoreBackend : IBackendPart
{
    public static string Folder => Path.Combine(World.Current.Files.Services, "levels");

    public void AddTo(BuiltInBackend backend)
    {
        string store = backend.Addresses.LevelStoreUrl;
        backend.Get(store + "v1/get-levels", call => call.Player is null ? BackendAnswer.NotAvailable : BackendAnswer.Of(new { data = Files() }));
        backend.Post(store + "v1/get-level", Read);
        backend.Post(store + "v1/put-level", Keep);
    }

    private static IEnumerable<string> Files() => Directory.Exists(Folder)
        ? new DirectoryInfo(Folder).EnumerateFiles("*.json").Select(file => file.Name).Order(StringComparer.OrdinalIgnoreCase)
        : [];

    private static BackendAnswer Read(BackendCall call)
    {
        string file = PlaceOf(call);
        return File.Exists(file) ? new BackendAnswer(200, File.ReadAllText(file)) : new BackendAnswer(404, "");
    }

    private static BackendAnswer Keep(BackendCall call)
    {
        SafeFile.Write(PlaceOf(call), Encoding.UTF8.GetBytes(((JToken)call["data"]).ToString(Newtonsoft.Json.Formatting.None)), survivesPowerLoss: true);
        return BackendAnswer.Done;
    }

    /// <summary>Only players who are logged in; and a name that leads out of the folder is refused, whoever sends it.</summary>
    private static string PlaceOf(BackendCall call)
    {
        string name = (string)call["file_name"]!;
        bool isFile = call.Player is not null && name == Path.GetFileName(name) && name.EndsWith(".json", StringComparison.Ordinal);
        return isFile ? Path.Combine(Folder, name) : throw new BackendRefusalException(400, "This is no name of a level file.");
    }
}
