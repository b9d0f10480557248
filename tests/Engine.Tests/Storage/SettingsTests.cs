using Engine.Storage;
using Xunit;

namespace Engine.Tests.Storage;

public sealed class SettingsTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly List<string> _warnings = [];

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Values_are_there_at_the_next_start()
    {
        var settings = Open();
        settings.SetText("name", "\"Ängström\"\n🚗");
        settings.SetInt("level", -7);
        settings.SetInt("gone", 1);
        settings.Delete("gone");
        settings.Flush();

        var next = Open();

        Assert.Equal("\"Ängström\"\n🚗", next.GetText("name"));
        Assert.Equal(-7, next.GetInt("level", 3));
        Assert.False(next.Has("gone"));
        Assert.Equal(3, next.GetInt("name", 3)); // a text is no number
        Assert.Empty(_warnings);
    }

    [Fact]
    public void A_kill_in_the_middle_of_a_save_leaves_the_last_whole_one()
    {
        var settings = Open();
        settings.SetInt("level", 5);
        settings.Flush();
        _folder.Write("settings.json.new", "{ \"level\": 6, \"na"); // as far as it got

        var next = Open();
        Assert.Equal(5, next.GetInt("level"));

        next.SetInt("level", 7);
        next.Flush();
        Assert.Equal(7, Open().GetInt("level"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"level\": 6, \"na")]
    [InlineData("[]")]
    [InlineData("{ \"level\": { } }")]
    [InlineData("{ \"level\": 99999999999 }")]
    [InlineData("\0\0\0\0")]
    public void A_damaged_file_is_set_aside_and_reported(string content)
    {
        _folder.Write("settings.json", content);

        var settings = Open();
        settings.SetInt("level", 1);
        settings.Flush();

        Assert.Single(_warnings);
        Assert.Equal(content, File.ReadAllText(_folder["settings.json.damaged"]));
        Assert.Equal(1, Open().GetInt("level"));
    }

    [Fact]
    public void Without_a_place_to_write_the_game_goes_on_and_says_so_once()
    {
        _folder.Write("blocked", "a file where the folder should be");
        var settings = new Settings(_folder["blocked/settings.json"], _warnings.Add);

        settings.SetInt("level", 2);
        settings.Flush();
        settings.Flush();

        Assert.Equal(2, settings.GetInt("level"));
        Assert.Single(_warnings);
    }

    private Settings Open() => new(_folder["settings.json"], _warnings.Add);
}
