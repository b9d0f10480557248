using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

/// <summary>The real window, in a process of its own; the stage brings its own display where none is.</summary>
public sealed class StageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("stage-tests-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_script_takes_pictures_of_the_window()
    {
        Play("""
            wait 1
            shot first
            tap 540 960
            strip run 3 0.1
            """);

        Assert.Equal(["first.png", "run.png"], Directory.GetFiles(_folder, "*.png").Select(Path.GetFileName).Order());
        foreach (string picture in Directory.GetFiles(_folder, "*.png"))
            Assert.True(new FileInfo(picture).Length > 100_000, $"{Path.GetFileName(picture)} shows next to nothing");
    }

    private void Play(string script)
    {
        string file = Path.Combine(_folder, "script.txt");
        File.WriteAllText(file, script);
        using var stage = Process.Start(new ProcessStartInfo(
            "dotnet", [Path.Combine(AppContext.BaseDirectory, "Stage.dll"), file, _folder, "--scene", "crowd"]) { RedirectStandardError = true })!;
        string errors = stage.StandardError.ReadToEnd();
        stage.WaitForExit();
        if (errors.Contains("There is no display"))
            Assert.Skip(errors);
        Assert.True(stage.ExitCode == 0, errors);
    }
}
