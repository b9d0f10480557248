using Engine.Hosting;
using Engine.Tests.Storage;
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
    public void A_folder_that_can_not_be_written_costs_the_progress_and_not_the_game()
    {
        _folder.Write("data", "a file where the folder should be");

        Play(_folder["data"], world => world.Settings.SetInt("level", 4), out var warnings);

        Assert.All(warnings, warning => Assert.Contains(_folder["data"], warning));
        Assert.Equal(2, warnings.Count); // the folder at the start, the lost progress at the end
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
