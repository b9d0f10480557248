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
        using var game = Process.Start(new ProcessStartInfo("dotnet", $"\"{Path.Combine(AppContext.BaseDirectory, "Desktop.dll")}\" {arguments}")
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
}
