using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

public sealed class LauncherTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("launched-").FullName;

    public void Dispose() => Directory.Delete(_data, recursive: true);

    [Theory]
    [InlineData("", "The game needs a display")]
    [InlineData("--size big", "Usage:")]
    [InlineData("--size 540x960", "Wexmoor is open already", true)]
    public void What_keeps_the_game_from_starting_is_said_in_a_line(string arguments, string message, bool isOpen = false)
    {
        using var other = isOpen ? GameFolder.TryEnter(Path.Combine(_data, "Wexmoor")) : null;
        using var game = Launch(arguments);
        string errors = game.StandardError.ReadToEnd();
        game.WaitForExit();

        Assert.Equal(isOpen, game.ExitCode == 0);
        Assert.Contains(message, errors, StringComparison.Ordinal);
        Assert.DoesNotContain("   at ", errors, StringComparison.Ordinal);
    }

    [Fact]
    public void A_game_that_is_started_again_while_it_closes_opens()
    {
        string folder = Path.Combine(_data, "Wexmoor");
        using var closing = GameFolder.TryEnter(folder);
        using var game = Launch("");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "called")), TimeSpan.FromMinutes(1)));
        closing!.Dispose();

        Assert.Contains("The game needs a display", game.StandardError.ReadToEnd(), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(1920, 1080, 1, 531, 945)]
    [InlineData(3840, 2160, 1, 540, 960)]
    [InlineData(3840, 2160, 1.5f, 810, 1440)]
    [InlineData(3840, 2160, 3, 1063, 1890)]
    [InlineData(1440, 2560, 1.04f, 540, 960)] // a display that measures itself poorly
    [InlineData(480, 1920, 1, 420, 746)]
    [InlineData(3840, 2160, 0, 540, 960)]
    public void The_window_grows_with_the_displays_scale_but_not_beyond_it(int width, int height, float scale, int expectedWidth, int expectedHeight) =>
        Assert.Equal((expectedWidth, expectedHeight), WindowSize.On(width, height, scale));

    [Theory]
    [InlineData("192", null, 2f)]
    [InlineData("144", "1", 1.5f)]
    [InlineData("96", "2", 2f)]
    [InlineData("192", "2", 2f)] // the same wish twice
    [InlineData(null, "2", 2f)]
    [InlineData("9600", "x", 8f)]
    [InlineData("-96", "", null)]
    [InlineData(null, null, null)]
    public void A_Linux_desktop_says_how_large_everything_is(string? density, string? factor, float? scale) =>
        Assert.Equal(scale, DesktopScale.Of(density, factor));

    private Process Launch(string arguments) => Process.Start(
        new ProcessStartInfo("dotnet", $"\"{Path.Combine(AppContext.BaseDirectory, "Wexmoor.dll")}\" {arguments}")
        {
            RedirectStandardError = true,
            Environment =
            {
                ["SDL_VIDEODRIVER"] = "offscreen", // what the window library falls back to
                ["XDG_DATA_HOME"] = _data,
            },
        })!;
}
