using System.Diagnostics;
using Xunit;

namespace Desktop.Tests;

/// <summary>The real window, in a process of its own; the stage brings its own display where none is.</summary>
public sealed class StageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("stage-tests-").FullName;
    private readonly Dictionary<string, string> _environment = [];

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

    // Places in units from the middle of the view; the interface keeps its colours, the scene is seen in its evening light.
    [Fact]
    public void Every_effect_draws_what_it_should()
    {
        Play("shot swatches", "swatches");
        var picture = new Picture(Path.Combine(_folder, "swatches.png"));

        Assert.Equal((255, 128, 0), At(-3, 6));
        Assert.Equal((255, 0, 255), At(3, 6));

        Assert.Equal((255, 128, 0), At(-3.5f, 3));
        Assert.True(At(-2.5f, 3).R < 20, "the mask doesn't cut");
        Assert.Equal(((0, 0, 255), (255, 0, 0)), (At(-3.5f, 3.75f), At(-3.5f, 2.25f)));
        Assert.True((At(-2.5f, 3.75f), At(-2.5f, 2.25f)) is ({ B: < 20 }, { R: < 20 }), "the inner mask opens the outer one");
        Assert.Equal((255, 128, 0), At(0, 3));
        Assert.True(At(2.2f, 3).R > At(3.8f, 3).R + 100, "the line has no gradient");

        Assert.True(At(-3, 0.3f) is { R: > 120, G: < 110, B: < 110 }, $"the lit ball is {At(-3, 0.3f)}");
        Assert.True(At(0, 0.3f) is { R: < 30, G: > 180, B: < 30 }, $"the plain ball is {At(0, 0.3f)}");
        Assert.True(At(3, 0.3f) is { B: > 100 } ghost && ghost.B > ghost.R + 30, $"the ghost is {At(3, 0.3f)}");
        Assert.True(At(0.9f, -0.6f).R < At(1.2f, -2.5f).R - 40, "the ball has no shadow");

        Assert.True(At(-1, -3).R < 20 && At(1, -4.5f).R > 120, $"the painting is {At(-1, -3)} and {At(1, -4.5f)}");
        Assert.Equal((255, 128, 0), At(3, -3));
        Assert.Equal((255, 128, 0), At(-3, -6));
        Assert.NotEqual((255, 128, 0), At(0, -6));

        (int R, int G, int B) At(float x, float y) => picture[(int)(270 + x * 50), (int)(480 - y * 50)];
    }

    /// <summary>Its rows are drawn the other way round, so colours are rounded differently; an edge that moves by a pixel differs by far more.</summary>
    [Fact]
    public void A_kept_picture_looks_the_same_to_the_pixel()
    {
        Play("level 24\nhome\nrest\ntap 108 1820\nwait 2\nshot drawn\nstrip on 20 0.02\nshot kept", scene: null);
        AssertLookAlike("drawn", "kept");
    }

    /// <summary>Mesa plays a Mac, where the function that draws many copies of a mesh at once does nothing; another library doesn't heed it.</summary>
    [Fact]
    public void On_a_Mac_cars_and_shadows_look_the_same()
    {
        Play("level 24\nrest\ntapcell 3 0\nwait 0.3\nshot here", scene: null);
        (_environment["MESA_GL_VERSION_OVERRIDE"], _environment["MESA_EXTENSION_OVERRIDE"]) = ("2.1", "-GL_ARB_instanced_arrays");
        Play("level 24\nrest\ntapcell 3 0\nwait 0.3\nshot mac", scene: null);
        AssertLookAlike("here", "mac");
    }

    /// <summary>At night, with cars that drive, sleepers, a booster, another shape of the window, a pop-up and the way back.</summary>
    [Fact]
    public void A_picture_of_which_only_parts_are_drawn_anew_is_the_same_as_a_whole_one() => Play("""
        level 30
        rest
        tapcell 2 0
        tapcell 3 0
        wait 0.5
        tapcell 1 1
        tapcell 5 1
        wait 1
        tap 324 1800
        wait 1.5
        size 620 800
        wait 1
        tap 882 88
        wait 1
        tap 540 1070
        wait 2
        """, scene: null, "--check");

    // The whole strip of lawn below the holder: an evening light laid over green grass would make it olive.
    [Fact]
    public void Grass_has_colours_of_its_own_at_sunset_and_at_night()
    {
        Play("level 25\nwait 1\nshot sunset\nlevel 30\nwait 1\nshot night", scene: null);

        Assert.All(["sunset", "night"], hour =>
        {
            var picture = new Picture(Path.Combine(_folder, hour + ".png"));
            var grass = Enumerable.Range(60, 420).Select(x => picture[x, 800]).ToArray();
            double red = grass.Average(static c => c.R), green = grass.Average(static c => c.G), blue = grass.Average(static c => c.B);
            Assert.True(blue > red + 20 && green > red + 20, $"at {hour} the lawn is {red:0} {green:0} {blue:0}");
        });
    }

    private void AssertLookAlike(string one, string other)
    {
        var (first, second) = (new Picture(Path.Combine(_folder, one + ".png")), new Picture(Path.Combine(_folder, other + ".png")));
        for (int y = 0; y < first.Height; y++)
            for (int x = 0; x < first.Width; x++)
            {
                var (a, b) = (first[x, y], second[x, y]);
                int apart = Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));
                Assert.True(apart < 12, $"{x}, {y}: {a} has become {b}");
            }
    }

    private void Play(string script, string? scene = "crowd", params string[] options)
    {
        string file = Path.Combine(_folder, "script.txt");
        File.WriteAllText(file, script);
        var start = new ProcessStartInfo(
            "dotnet", [Path.Combine(AppContext.BaseDirectory, "Stage.dll"), file, _folder, .. scene is null ? [] : new[] { "--scene", scene },
                .. options]) { RedirectStandardError = true };
        foreach (var (name, value) in _environment)
            start.Environment[name] = value;
        using var stage = Process.Start(start)!;
        string errors = stage.StandardError.ReadToEnd();
        stage.WaitForExit();
        if (errors.Contains("There is no display"))
            Assert.Skip(errors);
        Assert.True(stage.ExitCode == 0, errors);
    }
}
