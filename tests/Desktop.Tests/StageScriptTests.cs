using System.Runtime.CompilerServices;
using Stage;
using Stage.Scenes;
using Xunit;

namespace Desktop.Tests;

/// <summary>Whoever opens the workbench finds it working: its scripts and scenes run, without a window, and report nothing.</summary>
public sealed class StageScriptTests
{
    private static readonly string Scripts =
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "..", "..", "tools", "Stage", "scripts"));

    private static readonly string[] Scenes = StageScenes.Names.ToLowerInvariant().Split(", ");

    public static TheoryData<string> All =>
        [.. Directory.GetFiles(Scripts, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)!).Union(Scenes).Order()];

    /// <param name="name">A script, a scene, or a scene with a script of its own.</param>
    [Theory]
    [MemberData(nameof(All))]
    public void It_plays_to_its_end(string name)
    {
        string file = Path.Combine(Scripts, name + ".txt");
        string script = File.Exists(file) ? File.ReadAllText(file).Replace("tools/Stage/scripts", Scripts) : "wait 2";
        var options = new StageOptions(script, "") { Scene = Scenes.Contains(name) ? name : null };
        using var run = new StageRun(name == "editor" ? options with { IsEditor = true, Width = 1280, Height = 800 } : options);
        Assert.Equal(0, run.Headless());
    }

    private static string Here([CallerFilePath] string path = "") => path;
}
