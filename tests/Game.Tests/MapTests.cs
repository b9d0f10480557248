using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>docs/map.md says where things are; the files follow it.</summary>
public sealed partial class MapTests
{
    internal static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "..", ".."));

    /// <summary>Features add parts to these classes, in their own folders.</summary>
    private static readonly string[] Shared = ["EventSender.", "FirebaseRemoteConfigs."];

    /// <summary>How a blocker is written in levels: it lies with its blocker, and the tools compile it.</summary>
    private const string OfTools = ".LevelText.cs";

    /// <summary>In the place of a namespace: the folder says nothing about it.</summary>
    private const string Any = "*";

    [Fact]
    public void Every_file_of_the_game_lies_where_the_map_says()
    {
        string game = Path.Combine(Root, "src", "Game");
        var rows = Rows().Matches(File.ReadAllText(Path.Combine(Root, "docs", "map.md")))
            .Select(row => (Folder: row.Groups[1].Value, Namespace: row.Groups[2].Value)).ToList();
        var used = new HashSet<string>();
        List<string> strays = [];
        foreach (var files in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories).GroupBy(file => Path.GetDirectoryName(file)!))
        {
            string folder = Path.GetRelativePath(game, files.Key).Replace('\\', '/');
            if (folder.Split('/')[0] is "obj" or "bin")
                continue;
            var row = rows.Where(row => Covers(row.Folder, folder)).MaxBy(row => (row.Folder.Split('/').Length, !row.Folder.Contains('*')));
            used.Add(row.Folder ?? "");
            var found = files.Where(file => !Array.Exists(Shared, Path.GetFileName(file).StartsWith) && !file.EndsWith(OfTools, StringComparison.Ordinal))
                .Select(file => (File: file, Name: Namespace().Match(File.ReadAllText(file)).Groups[1].Value))
                .Where(file => file.Name.Length > 0 && !IsCatalogue(file.File, file.Name)).Select(file => file.Name).Distinct().ToList();
            if (found.Count == 0 || row.Namespace == Any)
                continue;
            if (found.Count > 1 || row.Folder is null || !Fits(row, folder, found[0]))
                strays.Add($"{folder} has {string.Join(" and ", found)}: {row.Namespace ?? "add a row to docs/map.md"}");
        }

        Assert.True(strays.Count == 0, string.Join('\n', strays));
        Assert.Equal(rows.Select(row => row.Folder).Order(), used.Order()); // no row for a place that is gone
    }

    /// <summary>Signals of the common catalogue lie with the feature that raises them, and keep the catalogue's namespace.</summary>
    private static bool IsCatalogue(string file, string name) =>
        name == "Modules.Infrastructure" && file.EndsWith("Signals.cs", StringComparison.Ordinal);

    /// <summary>The row's namespace, to which each folder below may add its own name.</summary>
    private static bool Fits((string Folder, string Namespace) row, string folder, string found)
    {
        string[] parts = folder.Split('/');
        int depth = row.Folder.Split('/').Length;
        string expected = row.Namespace.Replace("*", parts[depth - 1]);
        if (!found.StartsWith(expected, StringComparison.OrdinalIgnoreCase))
            return false;
        var added = new Queue<string>(found[expected.Length..].Split('.', StringSplitOptions.RemoveEmptyEntries));
        foreach (string part in parts.Skip(depth))
            if (added.TryPeek(out string? name) && name.Equals(part, StringComparison.OrdinalIgnoreCase))
                added.Dequeue();
        return added.Count == 0;
    }

    /// <summary>The root's row speaks for nothing below it.</summary>
    private static bool Covers(string row, string folder)
    {
        string[] parts = folder.Split('/');
        return row.Split('/') is var names && names.Length <= parts.Length && (row != "." || folder == ".")
            && names.Zip(parts).All(pair => pair.First == "*" || pair.First == pair.Second);
    }

    private static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"^\| `([^`]+)` \| `([^`]+)` \|", RegexOptions.Multiline)]
    private static partial Regex Rows();

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Namespace();
}
