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

    /// <summary>A flipped bit, wherever it is, costs at most the value in which it is.</summary>
    [Fact]
    public void Damage_takes_nothing_along_that_the_save_before_still_has()
    {
        string[] names = ["first", "second", "third", "fourth"];
        var settings = Open();
        for (int save = 0; save < 2; save++)
        {
            foreach (string name in names)
                settings.SetText(name, $"{{\"{name}\":7}}");
            settings.SetInt("saves", save);
            settings.Flush();
        }

        byte[] whole = File.ReadAllBytes(_folder["settings.json"]);
        for (int bit = 0; bit < whole.Length * 8; bit++)
        {
            byte[] damaged = [.. whole];
            damaged[bit / 8] ^= (byte)(1 << bit % 8);
            File.WriteAllBytes(_folder["settings.json"], damaged);
            var next = Open();
            Assert.InRange(names.Count(name => next.GetText(name) != $"{{\"{name}\":7}}"), 0, 1);
            Assert.All(names, name => Assert.Equal($"{{\"{name}\":7}}", next.GetTextBefore(name)));
        }
    }

    [Fact]
    public void The_mark_that_some_editors_write_is_no_damage()
    {
        File.WriteAllText(_folder["settings.json"], """{ "level": 6 }""", System.Text.Encoding.UTF8);
        Assert.Equal(6, Open().GetInt("level"));
        Assert.Empty(_warnings);
    }

    [Fact]
    public void Each_value_is_read_on_its_own_and_each_damage_is_kept()
    {
        for (int damage = 1; damage <= 3; damage++)
        {
            _folder.Write("settings.json", $$"""{ "none": null, "level": {{damage}}, "list": [1, { "a": 2 }], "huge": 99999999999, "name": "x" }""");

            var settings = Open();
            settings.SetText("none", "there");
            settings.Flush();

            Assert.Equal((damage, "x", "there"), (settings.GetInt("level"), settings.GetText("name"), settings.GetText("none")));
            Assert.False(settings.Has("list") || settings.Has("huge"));
            Assert.Equal(damage, _warnings.Count);
        }

        string[] copies = ["settings.json.damaged", "settings.json.damaged-2", "settings.json.damaged-3"];
        Assert.Equal([1, 2, 3], copies.Select(copy => new Settings(_folder[copy], _ => { }).GetInt("level")));
    }

    [Theory]
    [InlineData(120, true)]
    [InlineData(60_000, false)]
    public async Task A_save_that_somebody_holds_is_waited_for_and_never_replaced(int milliseconds, bool isRead)
    {
        _folder.Write("settings.json", """{ "level": 6 }""");
        using var end = new CancellationTokenSource();
        var held = Hold();

        if (isRead)
            Assert.Equal(6, Open().GetInt("level"));
        else
            Assert.Throws<LockedFileException>(Open);

        end.Cancel();
        await held;
        Assert.Equal(6, Open().GetInt("level"));

        async Task Hold()
        {
            using var other = new FileStream(_folder["settings.json"], FileMode.Open, FileAccess.Read, FileShare.None);
            await Task.Run(() => end.Token.WaitHandle.WaitOne(milliseconds));
        }
    }

    [Fact]
    public void A_save_that_could_not_take_its_place_before_the_game_ended_counts()
    {
        _folder.Write("settings.json", """{ "level": 5, "lives": 3 }""");
        _folder.Write("settings.json.new", """{ "level": 9 }""");

        var next = Open();
        Assert.Equal((9, false), (next.GetInt("level"), next.Has("lives")));

        next.Flush();
        Assert.Equal(9, Open().GetInt("level"));
        Assert.Contains("5", File.ReadAllText(_folder["settings.json.before"]), StringComparison.Ordinal);
    }

    /// <summary>As a backup may bring them back. Only Windows minds.</summary>
    [Fact]
    public void Files_marked_read_only_are_replaced_all_the_same()
    {
        string[] names = ["settings.json", "settings.json.new", "settings.json.before"];
        foreach (string name in names)
        {
            _folder.Write(name, """{ "level": 5 }""");
            File.SetAttributes(_folder[name], FileAttributes.ReadOnly);
        }

        var settings = Open();
        settings.SetInt("level", 6);
        settings.Flush();
        settings.SetInt("level", 7);
        settings.Flush();

        Assert.Equal(7, Open().GetInt("level"));
        Assert.Contains("6", File.ReadAllText(_folder["settings.json.before"]), StringComparison.Ordinal);
        Assert.Empty(_warnings);
    }

    [Theory]
    [InlineData("settings.json")]
    [InlineData("settings.json.new")] // a virus scanner looks at what is new
    public async Task The_last_save_waits_for_whoever_holds_the_file(string name)
    {
        var settings = Open();
        settings.SetInt("level", 6);
        string held = Directory.CreateDirectory(_folder[name]).FullName; // nothing can take its place
        var letGo = Task.Run(LetGo, TestContext.Current.CancellationToken);

        settings.Flush(survivesPowerLoss: true);

        await letGo;
        Assert.Equal(6, Open().GetInt("level"));
        Assert.Empty(_warnings);

        async Task LetGo()
        {
            await Task.Delay(120, TestContext.Current.CancellationToken);
            Directory.Delete(held);
        }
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
