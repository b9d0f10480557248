using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Game.Tests.Application.Features;

/// <summary>docs/features.md says at which level everything begins; the configurations follow it.</summary>
public sealed partial class FirstLevelTests
{
    private static readonly string Root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "..", "..", "..", ".."));

    [Fact]
    public void No_level_brings_two_new_things()
    {
        var rows = Rows().Matches(File.ReadAllText(Path.Combine(Root, "docs", "features.md")))
            .Select(row => (Level: int.Parse(row.Groups[1].Value, CultureInfo.InvariantCulture), Configuration: row.Groups[2].Value)).ToList();
        Assert.Equal(rows.Select(row => row.Level).Distinct(), rows.Select(row => row.Level));

        foreach (string file in Directory.GetFiles(Path.Combine(Root, "content", "configs"), "*.json"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            if (JToken.Parse(File.ReadAllText(file)) is JObject values
                && values.GetValue("firstLevelToShow", StringComparison.OrdinalIgnoreCase) is { } level)
                Assert.Contains(((int)level, name), rows);
        }
    }

    private static string Here([CallerFilePath] string file = "") => file;

    [GeneratedRegex(@"^\| (\d+) \| [^|]+ \| `?(\w*)`? *\|", RegexOptions.Multiline)]
    private static partial Regex Rows();
}
