using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>Nothing uses what lies in "dormant".</summary>
public sealed partial class DormantTests
{
    [Fact]
    public void Whoever_first_needs_a_dormant_class_takes_it_out()
    {
        var files = Directory.EnumerateFiles(Path.Combine(MapTests.Root, "src", "Game"), "*.cs", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(MapTests.Root, file).Replace('\\', '/'), Text: NoCode().Replace(File.ReadAllText(file), "")))
            .Where(file => !file.Name.Contains("/obj/")).ToLookup(file => file.Name.StartsWith("src/Game/dormant/", StringComparison.Ordinal));
        var dormant = Types(files[true]).Except(Types(files[false])).ToHashSet();
        var uses = from file in files[false]
                   from name in Word().Matches(file.Text).Select(word => word.Value).Distinct()
                   where dormant.Contains(name)
                   select $"{file.Name} uses {name}: move it from src/Game/dormant to where its namespace says";

        Assert.NotEmpty(dormant);
        Assert.Empty(uses);
    }

    private static IEnumerable<string> Types(IEnumerable<(string Name, string Text)> files) =>
        files.SelectMany(file => Type().Matches(file.Text)).Select(type => type.Groups[1].Value);

    [GeneratedRegex("""//.*|"(?:\\.|[^"\\\n])*"|^using .*;""", RegexOptions.Multiline)]
    private static partial Regex NoCode();

    [GeneratedRegex(@"^public [\w ]*(?:class|struct|interface|enum|record) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Type();

    /// <summary>What stands before a bracket is a method, unless it is made.</summary>
    [GeneratedRegex(@"(?<![\w.])[A-Z]\w+(?![\w(])|(?<=\bnew )[A-Z]\w+")]
    private static partial Regex Word();
}
