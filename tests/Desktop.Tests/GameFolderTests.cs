using Xunit;

namespace Desktop.Tests;

public sealed class GameFolderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("game-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task A_second_game_finds_the_folder_taken_and_calls_the_first()
    {
        using (var first = GameFolder.TryEnter(_folder))
        {
            Assert.NotNull(first);
            Assert.Null(GameFolder.TryEnter(_folder));
            Assert.False(first.IsCalled());

            var call = Task.Run(() => GameFolder.Call(_folder), TestContext.Current.CancellationToken);
            Assert.True(SpinWait.SpinUntil(first.IsCalled, TimeSpan.FromMinutes(1)));
            Assert.True(await call);
            Assert.False(first.IsCalled());
        }

        using var next = GameFolder.TryEnter(_folder);
        Assert.NotNull(next);
    }

    [Fact]
    public void A_folder_that_can_not_be_written_keeps_nobody_from_playing()
    {
        string blocked = Path.Combine(_folder, "blocked");
        File.WriteAllText(blocked, "a file where the folder should be");

        using var game = GameFolder.TryEnter(blocked);

        Assert.NotNull(game);
    }

    /// <summary>A disk with errors is mounted like that. A program that runs is as little to be written.</summary>
    [Fact]
    public void A_folder_that_can_only_be_read_is_not_taken_for_one_in_use()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere a running program counts as in use.");
        File.CreateSymbolicLink(Path.Combine(_folder, "running"), Environment.ProcessPath!);

        using var game = GameFolder.TryEnter(_folder);

        Assert.NotNull(game);
    }
}
