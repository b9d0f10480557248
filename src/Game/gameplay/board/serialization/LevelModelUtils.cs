using System.Globalization;
using Modules.Contexts.Application.Levels;
using Modules.Contexts.GamePlay.BoardItems;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Modules.Contexts.GamePlay.Serialization;

/// <summary>Reads, writes and names level files.</summary>
public static class LevelModelUtils
{
    /// <remarks>Complete in themselves, so that a level file doesn't depend on what else the application sets up.</remarks>
    public static JsonSerializerSettings GetSerializerSettings { get; } = new()
    {
        TypeNameHandling = TypeNameHandling.Objects,
        NullValueHandling = NullValueHandling.Ignore,
        ContractResolver = new DefaultContractResolver(),
        SerializationBinder = new KnownTypesBinder
        {
            KnownTypes =
            [
                typeof(LevelModel), typeof(CellGridModel), typeof(CellModel), typeof(BoardPositionModel),
                typeof(BasicCarBoardItemModel), typeof(KeyModel), typeof(WallBoardItemModel),
                .. BlockerKinds.All.SelectMany(kind => kind.Models),
            ],
        },
    };

    /// <exception cref="LevelFileException">The text is no level that a board can be built from.</exception>
    public static LevelModel Read(string text)
    {
        LevelModel? level;
        try
        {
            using var reader = new JsonTextReader(new StringReader(text));
            level = JsonSerializer.Create(GetSerializerSettings).Deserialize<LevelModel>(reader);
        }
        catch (Exception e) when (e is JsonException or InvalidCastException or FormatException or OverflowException or ArgumentException
            or NullReferenceException) // the reader stumbles over a "$type" that is no text
        {
            throw new LevelFileException(e.Message, e);
        }

        new LevelModelCheck(level ?? throw new LevelFileException("The file is empty.")).Check();
        return level;
    }

    public static string Write(LevelModel level)
    {
        using var writer = new StringWriter(CultureInfo.InvariantCulture);
        JsonSerializer.Create(GetSerializerSettings).Serialize(writer, level);
        return writer.ToString();
    }

    public static BoardItemModel Copy(BoardItemModel item) =>
        JsonConvert.DeserializeObject<BoardItemModel>(JsonConvert.SerializeObject(item, GetSerializerSettings), GetSerializerSettings)!;

    public static string GetFileName(string seed) => CheckName(seed) + ".json";

    public static string GetFileName(string levelId, int difficulty, string seed) =>
        $"{CheckName(levelId)}_difficulty{difficulty}-{CheckName(seed)}.json";

    public static string GetLevelDifficultySetByBot(string levelId) => levelId.Split('_')[1];

    private static string CheckName(string name) =>
        LevelConfigModel.IsSeed(name) ? name : throw new ArgumentException($"\"{name}\" can't name a level file: use letters, digits, - and _.");
}
