using Engine.Hosting;
using Engine.Staging;

namespace Stage;

internal sealed record StageOptions(string Script, string Folder)
{
    private const string Usage =
        "usage: stage SCRIPT FOLDER [--headless] [--size 540x960] [--data FOLDER] [--scene NAME] [--editor] [--helpers] [--check]\n"
        + "       stage --bench 300 [SCRIPT] [--size 540x960] [--data FOLDER] [--scene NAME]";

    public bool IsHeadless { get; init; }

    public int Width { get; init; } = 540;

    public int Height { get; init; } = 960;

    /// <summary>A folder to go on with; without it the run begins as a new player.</summary>
    public string? Data { get; init; }

    /// <summary>The level editor in the place of home.</summary>
    public bool IsEditor { get; init; }

    /// <summary>Grounds and pictures are made on other cores, as for a player: they come late, and no two runs are quite alike.</summary>
    public bool HasHelpers { get; init; }

    /// <summary>Tells where a picture would look otherwise if it were drawn as a whole.</summary>
    public bool IsChecked { get; init; }

    /// <summary>Measures that many frames, after the script if there is one.</summary>
    public int Bench { get; init; }

    /// <summary>One of the workbench's own scenes in the place of the game.</summary>
    public string? Scene { get; init; }

    public static StageOptions Read(string[] args)
    {
        var options = new StageOptions("", "");
        List<string> places = [];
        for (int i = 0; i < args.Length; i++)
            options = args[i] switch
            {
                "--headless" => options with { IsHeadless = true },
                "--editor" => options with { IsEditor = true },
                "--helpers" => options with { HasHelpers = true },
                "--check" => options with { IsChecked = true },
                "--data" => options with { Data = Next(ref i) },
                "--scene" => options with { Scene = Next(ref i) },
                "--bench" => options with { Bench = int.TryParse(Next(ref i), out int frames) && frames > 0 ? frames : throw new StageException(Usage) },
                "--size" => Sized(options, Next(ref i)),
                var other when other.StartsWith('-') => throw new StageException($"\"{other}\" is unknown\n{Usage}"),
                var place => Placed(place),
            };
        if (options.Bench > 0 && places.Count == 0)
            return options;
        if (places.Count != (options.Bench > 0 ? 1 : 2))
            throw new StageException(Usage);
        if (!File.Exists(places[0]))
            throw new StageException($"there is no script \"{places[0]}\"");
        return options with { Script = File.ReadAllText(places[0]), Folder = places[^1] };

        string Next(ref int i) => ++i < args.Length ? args[i] : throw new StageException($"a value is missing behind {args[i - 1]}\n{Usage}");

        StageOptions Placed(string place)
        {
            places.Add(place);
            return options;
        }
    }

    private static StageOptions Sized(StageOptions options, string size) => Screen.TryReadSize(size, out int width, out int height)
        ? options with { Width = width, Height = height }
        : throw new StageException($"\"{size}\" is no size such as 540x960");
}
