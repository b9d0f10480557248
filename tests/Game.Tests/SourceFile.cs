using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>A file of the game as tests read it: without comments, texts and the list of namespaces that it uses.</summary>
/// <param name="Path">Below src/Game.</param>
internal sealed partial record SourceFile(string Path, string Text, string Namespace, IReadOnlyList<string> Usings)
{
    public static IEnumerable<SourceFile> ReadAll()
    {
        string game = System.IO.Path.Combine(MapTests.Root, "src", "Game");
        return from file in Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories)
               let path = System.IO.Path.GetRelativePath(game, file).Replace('\\', '/')
               where !path.StartsWith("obj/", StringComparison.Ordinal) && !path.StartsWith("bin/", StringComparison.Ordinal)
               let text = File.ReadAllText(file)
               select new SourceFile(
                   path, NoCode().Replace(text, ""), Space().Match(text).Groups[1].Value, [.. Using().Matches(text).Select(line => line.Groups[1].Value)]);
    }

    public IEnumerable<string> Types => Type().Matches(Text).Select(type => type.Groups[1].Value);

    public bool LiesIn(string place) => place == "." ? !Path.Contains('/') : Path.StartsWith(place + "/", StringComparison.Ordinal);

    [GeneratedRegex("""//.*|"(?:\\.|[^"\\\n])*"|^(?:using|namespace) .*;""", RegexOptions.Multiline)]
    private static partial Regex NoCode();

    [GeneratedRegex(@"^public [\w ]*(?:class|struct|interface|enum|record) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Type();

    [GeneratedRegex(@"^namespace ([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Space();

    [GeneratedRegex(@"^using (?:static )?([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex Using();
}
