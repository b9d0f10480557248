using ContentBuilder.Art;
using Xunit;

namespace Engine.Tests.Content;

public sealed class NotesTests
{
    [Theory]
    [InlineData("Takes the car ramps: green, blue for two stages. Never red", "green blue")]
    [InlineData("Swings by 8 degrees. Takes the car ramps, like its key", "red blue yellow green purple orange pink darkblue turquoise plum")]
    [InlineData("The red one", "")]
    public void Only_the_paints_that_a_drawing_names_are_baked(string note, string paints) =>
        Assert.Equal(paints, string.Join(' ', new Notes($"<svg><!-- {note} --></svg>").Paints));
}
