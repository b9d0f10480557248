using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>Nothing uses what lies in "dormant".</summary>
public sealed partial class DormantTests
{
    [Fact]
    public void Whoever_first_needs_a_dormant_class_takes_it_out()
    {
        var files = SourceFile.ReadAll().ToLookup(file => file.LiesIn("dormant"));
        var dormant = files[true].SelectMany(file => file.Types).Except(files[false].SelectMany(file => file.Types)).ToHashSet();
        var uses = from file in files[false]
                   from name in Word().Matches(file.Text).Select(word => word.Value).Distinct()
                   where dormant.Contains(name)
                   select $"{file.Path} uses {name}: move it from src/Game/dormant to where its namespace says";

        Assert.NotEmpty(dormant);
        Assert.Empty(uses);
    }

    /// <summary>What stands before a bracket is a method, unless it is made.</summary>
    [GeneratedRegex(@"(?<![\w.])[A-Z]\w+(?![\w(])|(?<=\bnew )[A-Z]\w+")]
    private static partial Regex Word();
}
