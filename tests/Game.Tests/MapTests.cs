using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>docs/map.md says where things are; the files follow it.</summary>
public sealed partial class MapTests
{
    private static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "..", ".."));

    [Fact]
    public void Every_file_of_the_game_lies_where_the_map_says()
    {
        string game = Path.Combine(Root, "src", "Game");
        var rows = Rows().Matches(File.ReadAllText(Path.Combine(Root, "docs", "map.md")))
            .Select(row => (Folder: row.Groups[1].Value, Namespace: row.Groups[2].Value)).ToList();
        var used = new HashSet<string>();
        List<string> strays = [];
        foreach (string file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories))
        {
            string folder = Path.GetRelativePath(game, Path.GetDirectoryName(file)!).Replace('\\', '/');
            if (folder.Split('/')[0] is "obj" or "bin" || Namespace().Match(File.ReadAllText(file)) is not { Success: true } match)
                continue;
            var row = rows.Where(row => Covers(row.Folder, folder)).MaxBy(row => row.Folder.Split('/').Length);
            string expected = row.Namespace?.Replace("*", NameOf(row.Folder, folder)) ?? "no row in docs/map.md";
            if (!expected.Equals(match.Groups[1].Value, StringComparison.OrdinalIgnoreCase))
                strays.Add($"{folder}/{Path.GetFileName(file)} has {match.Groups[1].Value}: {expected}");
            used.Add(row.Folder ?? "");
        }

        Assert.True(strays.Count == 0, string.Join('\n', strays));
        Assert.Equal(rows.Select(row => row.Folder).Order(), used.Order()); // no row for a place that is gone
    }

    /// <summary>The root's row speaks for nothing below it.</summary>
    private static bool Covers(string row, string folder)
    {
        string[] parts = folder.Split('/');
        return row.Split('/') is var names && names.Length <= parts.Length && (row != "." || folder == ".")
            && names.Zip(parts).All(pair => pair.First == "*" || pair.First == pair.Second);
    }

    private static string NameOf(string row, string folder) => folder.Split('/')[row.Split('/').Length - 1];

    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"^\| `([^`]+)` \| `([^`]+)` \|", RegexOptions.Multiline)]
    private static partial Regex Rows();

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();
}
