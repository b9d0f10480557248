using Engine.Storage;
using Xunit;

namespace Engine.Tests.Storage;

public sealed class ResourceFolderTests
{
    [Fact]
    public void Files_are_found_whatever_the_case_and_with_or_without_their_ending()
    {
        using var folder = new TemporaryFolder();
        folder.Write("Levels/Seed.7.json", "seven");
        folder.Write("Levels/other.json", "other");
        var resources = new ResourceFolder(folder["."]);

        Assert.Equal("seven", resources.Text("levels/seed.7"));
        Assert.Equal("seven", resources.Text("LEVELS/seed.7.JSON"));
        Assert.Null(resources.Text("levels/seed"));
        Assert.Equal(["Levels/Seed.7.json", "Levels/other.json"], resources.Below("levels"));
    }
}
