using Engine.Hosting;
using Engine.Storage;
using Engine.Tests.Storage;
using Engine.Time;
using Xunit;

namespace Engine.Tests.Hosting;

public sealed class DataFolderTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_next_start_finds_settings_and_device_again()
    {
        string id = Play(_folder["data"], world => world.Settings.SetInt("level", 4), out _);

        int level = 0;
        Assert.Equal(id, Play(_folder["data"], world => level = world.Settings.GetInt("level"), out _));
        Assert.Equal(4, level);
    }

    [Fact]
    public void Damage_makes_no_other_device_of_it()
    {
        string id = Play(_folder["data"], static _ => { }, out _);
        foreach (string damaged in (string[])["device", "device.before", "device"])
        {
            _folder.Write("data/" + damaged, id[..^1] + "\0");
            Assert.Equal(id, Play(_folder["data"], static _ => { }, out _));
        }
    }

    [Fact]
    public void A_folder_that_can_not_be_written_costs_the_progress_and_not_the_game()
    {
        _folder.Write("data", "a file where the folder should be");

        Play(_folder["data"], world => world.Settings.SetInt("level", 4), out var warnings);

        Assert.All(warnings, warning => Assert.Contains(_folder["data"], warning));
        Assert.Equal(2, warnings.Count); // the folder at the start, the lost progress at the end
    }

    [Fact]
    public void What_had_no_room_is_saved_as_soon_as_there_is_some()
    {
        using var host = new HeadlessHost(new WorldOptions { DataFolder = _folder["data"] });
        host.World.WarningReported += static _ => { };
        string[] full = [_folder["data/settings.json.new"], _folder["data/device.new"]]; // nothing can be written there
        Array.ForEach(full, folder => Directory.CreateDirectory(folder));
        string id = host.World.Device.UniqueId;
        host.World.Settings.SetInt("level", 4);
        host.Run(3);
        Assert.True(host.World.Settings.IsSavingInVain);

        Array.ForEach(full, Directory.Delete);
        host.Run(1.1);

        Assert.False(host.World.Settings.IsSavingInVain);
        Assert.Equal(4, new Settings(_folder["data/settings.json"], static _ => { }).GetInt("level"));
        Assert.Equal(id, Play(_folder["data"], static _ => { }, out _));
    }

    /// <summary>Whoever waits for a save may count on it, and the last save comes last, however long the disk still works on another.</summary>
    [Fact]
    public void Where_somebody_plays_no_frame_waits_for_the_disk_and_saved_means_saved()
    {
        int level = 0, answers = 0;
        using (var host = new HeadlessHost(new WorldOptions { DataFolder = _folder["data"] }))
        {
            host.World.Backstage.HasHelpers = true;
            string held = Directory.CreateDirectory(_folder["data/settings.json.new"]).FullName; // as by a virus scanner
            for (; level < 100; host.Frame())
                Check(++level).Forget();
            Assert.Equal(0, answers);

            Directory.Delete(held);
            host.AwaitsHelpers = true;
            host.Run(0.1);
            Assert.Equal(100, answers);

            host.AwaitsHelpers = false;
            for (; level < 200; host.Frame())
                Check(++level).Forget();
            host.World.Settings.SetInt("level", ++level);

            async Task Check(int reached)
            {
                host.World.Settings.SetInt("level", reached);
                Assert.True(await host.World.Settings.Saved());
                Assert.InRange(Saved(), reached, level);
                answers++;
            }
        }

        Assert.Equal(201, Saved());

        int Saved() => new Settings(_folder["data/settings.json"], Assert.Fail).GetInt("level");
    }

    [Fact]
    public async Task The_folder_of_a_run_goes_only_when_other_cores_have_written_their_files()
    {
        var host = new HeadlessHost();
        host.World.Backstage.HasHelpers = true;
        string folder = Path.GetDirectoryName(host.World.Files.Persistent)!;

        var writing = host.World.Backstage.Make(() =>
        {
            SpinWait.SpinUntil(() => host.HasQuit);
            SafeFile.Write(Path.Combine(folder, "late"), [1]);
            return Directory.Exists(folder);
        });
        host.Dispose();

        Assert.True(writing.IsCompleted);
        Assert.True(await writing);
        Assert.False(Directory.Exists(folder));
    }

    private static string Play(string data, Action<World> play, out List<string> warnings)
    {
        List<string> heard = warnings = [];
        using var host = new HeadlessHost(new WorldOptions { DataFolder = data });
        host.World.WarningReported += heard.Add;
        play(host.World);
        host.Frame();
        return host.World.Device.UniqueId;
    }
}
