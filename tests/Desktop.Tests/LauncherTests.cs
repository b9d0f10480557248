using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

public sealed class LauncherTests
{
    [Theory]
    [InlineData("", "The game needs a display")]
    [InlineData("--size big", "Usage:")]
    public void What_keeps_the_game_from_starting_is_said_in_a_line(string arguments, string message)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", $"\"{Path.Combine(AppContext.BaseDirectory, "Wexmoor.dll")}\" {arguments}")
        {
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEODRIVER"] = "offscreen" }, // what the window library falls back to
        })!;
        string errors = game.StandardError.ReadToEnd();
        game.WaitForExit();

        Assert.NotEqual(0, game.ExitCode);
        Assert.Contains(message, errors, StringComparison.Ordinal);
        Assert.DoesNotContain("   at ", errors, StringComparison.Ordinal);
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
}
