using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>docs/map.md draws who may know whom; the files keep to it.</summary>
public sealed partial class DirectionTests
{
    /// <summary>They put the game together, or look at all of it. Nobody may know "dormant", which has a test of its own.</summary>
    private static readonly string[] KnowAll = [".", "application/startup", "application/features", "dormant", "editor", "staging"];

    private static readonly (string From, string To, string Because)[] Exceptions =
    [
        ("gameplay", "home/betweenlevels", "how a level ended is shown at home"),
        ("gameplay", "home/store", "the store also opens over a level"),
    ];

    /// <param name="Floor">From below.</param>
    /// <param name="Room">The folder. Below a star each one stands alone.</param>
    private sealed record Place(int Floor, string Room, bool IsAlone);

    [Fact]
    public void Nobody_knows_who_stands_above()
    {
        var floors = Drawing().Match(File.ReadAllText(Path.Combine(MapTests.Root, "docs", "map.md"))).Groups[1].Value
            .Split('\n', StringSplitOptions.RemoveEmptyEntries).Reverse()
            .SelectMany((line, floor) => line.Split("  ")[0].Split(' ').Select(folder => (Folder: folder, Floor: floor))).ToList();
        var files = SourceFile.ReadAll().ToList();
        var places = files.ToDictionary(file => file.Path, PlaceOf);
        // Parts of a class lie in many folders; it belongs where the file is that has its name.
        var types = files.Where(file => !file.LiesIn("dormant") && Path.GetFileName(file.Path).Count(letter => letter == '.') == 1)
            .SelectMany(file => file.Types.Select(type => (Type: type, File: file))).ToLookup(type => type.Type, type => type.File);
        var strays = (
            from file in files
            where !Array.Exists(KnowAll, file.LiesIn)
            from name in Names().Matches(file.Text).SelectMany(names => names.Value.Split('.')).Distinct()
            let known = types[name].Where(other => Sees(file, other, name)).ToList()
            where known.Count > 0 && !known.Exists(other => MayKnow(places[file.Path], places[other.Path]))
            select (File: file, Name: name, Known: known[0])).ToLookup(stray => Array.FindIndex(
                Exceptions, exception => stray.File.LiesIn(exception.From) && stray.Known.LiesIn(exception.To)));

        Assert.True(!strays[-1].Any(), "docs/map.md draws who knows whom, and says how to do without:\n"
            + string.Join('\n', strays[-1].Select(stray => $"{stray.File.Path} knows {stray.Name} of {stray.Known.Path}")));
        Assert.All(Exceptions, (_, index) => Assert.NotEmpty(strays[index])); // none that nobody needs any more

        Place PlaceOf(SourceFile file)
        {
            var (folder, floor) = floors.Where(floor => file.LiesIn(floor.Folder.TrimEnd('*', '/')))
                .DefaultIfEmpty((Folder: "", Floor: int.MaxValue)).MaxBy(floor => floor.Folder.Length);
            return new Place(floor, string.Join('/', file.Path.Split('/').Take(folder.Count(letter => letter == '/') + 1)), folder.EndsWith('*'));
        }
    }

    private static bool MayKnow(Place own, Place other) =>
        own.Floor > other.Floor || own.Floor == other.Floor && (!own.IsAlone || own.Room == other.Room);

    private static bool Sees(SourceFile file, SourceFile other, string type) =>
        file.Usings.Contains(other.Namespace) || $"{file.Namespace}.".StartsWith($"{other.Namespace}.", StringComparison.Ordinal)
        || file.Text.Contains($"{other.Namespace.Split('.')[^1]}.{type}");

    [GeneratedRegex(@"## Who knows whom.*?```\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex Drawing();

    /// <summary>What stands before a bracket is a method, unless it is made.</summary>
    [GeneratedRegex(@"(?<![\w.])[A-Z]\w+(?:\.[A-Z]\w+)*(?![\w(])|(?<=\bnew )[A-Z][\w.]+")]
    private static partial Regex Names();
}
