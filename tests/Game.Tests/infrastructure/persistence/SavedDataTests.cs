using Engine.Hosting;
using Modules.Infrastructure;
using Newtonsoft.Json;

namespace Game.Tests.Infrastructure;

public sealed class SavedDataTests : GameTest
{
    private sealed class Model
    {
        public bool IsLevelInProgress { get; set; }

        [JsonProperty("event_id")] public string? EventId { get; set; }

        public string? Nothing { get; set; }

        public List<int> Numbers { get; set; } = [1, 2];

        public Dictionary<string, int> ByName { get; set; } = [];
    }

    private sealed class Bounded
    {
        [Bounds(1, 9)] public int Number { get; set; }

        [Bounds(0, 0.5)] public float? Share { get; set; }

        [Bounds(0, 100)] public Dictionary<int, int> Amounts { get; set; } = [];

        public List<Bounded>? Below { get; set; }

        public Dictionary<string, Bounded>? ByName { get; set; }
    }

    private readonly SaveLoad<Model> _saved = new("Model");

    [Fact]
    public void A_model_is_written_as_the_backend_expects_it()
    {
        _saved.Save(new Model { EventId = "x", ByName = { ["Upper"] = 1 } });

        Assert.Equal(
            """{"isLevelInProgress":false,"event_id":"x","numbers":[1,2],"byName":{"Upper":1}}""", World.Settings.GetText("Model"));
    }

    [Fact]
    public void What_was_saved_is_there_after_a_restart_and_does_not_grow()
    {
        string folder = Path.Combine(Path.GetTempPath(), $"saved-{Guid.NewGuid():N}");
        try
        {
            for (int start = 0; start < 3; start++)
            {
                using var host = new HeadlessHost(new WorldOptions { DataFolder = folder });
                var model = _saved.Load();
                Assert.Equal([1, 2], model.Numbers);
                Assert.Equal(start, model.ByName.GetValueOrDefault("starts"));
                model.ByName["starts"] = start + 1;
                _saved.Save(model);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Theory]
    [InlineData("{\"numbers\":\"torn")]
    [InlineData("null")]
    public void A_model_that_cannot_be_read_is_set_aside_and_starts_new(string text)
    {
        ExpectFailure("SaveLoad Load Model");
        World.Settings.SetText("Model", text);

        Assert.Equal([1, 2], _saved.Load().Numbers);

        Assert.Equal(text, World.Settings.GetText("Model.damaged"));
        Assert.False(World.Settings.Has("Model"));
    }

    [Fact]
    public void Numbers_are_read_within_their_bounds_wherever_they_stand()
    {
        var read = Json.Read<Bounded>(
            """{"number":10,"share":-1,"amounts":{"1":101,"2":50},"below":[{"number":0}],"byName":{"x":{"number":5,"share":0.75}}}""")!;

        Assert.Equal(
            """{"number":9,"share":0.0,"amounts":{"1":100,"2":50},"below":[{"number":1,"amounts":{}}],"byName":{"x":{"number":5,"share":0.5,"amounts":{}}}}""",
            Json.Write(read));
    }

    [Fact]
    public void A_null_in_a_list_is_nothing()
    {
        Assert.Equal([5], Json.Read<Bounded>("""{"below":[null,{"number":5},null]}""")!.Below!.Select(below => below.Number));
        Assert.Equal(["x"], Json.Read<string[]>("""[null,"x"]""")!);
    }

    [Fact]
    public void Files_are_replaced_found_and_deleted()
    {
        Assert.False(PersistentData.TryLoad("Levels", "1.json", out _));
        PersistentData.Save("old", "Levels", "1.json");
        Host.Await(PersistentData.SaveAsync("new", "Levels", "1.json"));
        PersistentData.Save("", "Configs", "empty");

        Assert.True(PersistentData.TryLoad("Levels", "1.json", out string text) && text == "new");
        Assert.True(PersistentData.TryLoad("Configs", "empty", out text) && text == "");
        Assert.Equal(2, Directory.GetFiles(World.Files.Persistent, "*", SearchOption.AllDirectories).Length);

        PersistentData.Delete("Levels", "1.json");
        PersistentData.Delete("Levels", "1.json");
        Assert.False(PersistentData.IsExist("Levels", "1.json"));
    }

    [Fact]
    public void Deleting_all_files_leaves_the_settings_and_everything_outside_alone()
    {
        World.Settings.SetInt("kept", 1);
        World.Settings.Flush();
        PersistentData.Save("text", "Levels", "1.json");

        PersistentData.DeleteAll();

        Assert.Empty(Directory.GetFileSystemEntries(World.Files.Persistent));
        Assert.NotEmpty(Directory.GetFiles(Path.GetDirectoryName(World.Files.Persistent)!));
    }

    [Theory]
    [InlineData("Levels", "../../settings.json")]
    [InlineData("/etc", "passwd")]
    public void A_file_name_cannot_lead_out_of_the_folder(string directory, string fileName) =>
        Assert.Throws<ArgumentException>(() => PersistentData.Save("text", directory, fileName));
}
