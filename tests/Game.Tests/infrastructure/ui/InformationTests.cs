using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure.UI;

public sealed class InformationTests : ScreenTest
{
    [Fact]
    public void Cards_come_one_after_another_and_the_button_last()
    {
        var popUp = new Hats();
        PopUpTemplates.Register(nameof(Hats), () => new GameObject().With(popUp));
        var isClosed = PopUps.OpenPopupAsync(new PopUpArguments { Name = nameof(Hats) });
        List<int> seen = [];
        for (double time = 0; time < 2; time += 0.1)
        {
            Run(0.1);
            int shown = popUp.Object.GetAllBelow<Label>().Count(label => label.Transform.Scale.X > 0.5f);
            if (seen.Count == 0 || seen[^1] != shown)
                seen.Add(shown);
        }

        Assert.Equal([1, 3, 5, 7, 8], seen); // each card has its sentence and its number
        Tap(popUp.Object.GetBelow<Button>()!);
        Assert.True(isClosed.IsCompletedSuccessfully);
    }

    /// <summary>Letters wait in their own middle, grow one after another and rest on the bow.</summary>
    [Fact]
    public void The_letters_of_a_banner_pop_up_in_turn()
    {
        var banner = Kit.Banner("Hi ho!");
        Root.Add(banner.Object);
        var text = banner.Object.GetBelow<TextRenderer>()!;
        Assert.True(Width(text, 0) > 0.5f);

        var motion = banner.MoveAndScale();
        Assert.Equal(0, Width(text, 5));
        Run(0.1);
        Assert.True(Width(text, 0) > Width(text, 3));

        motion.Kill();
        Assert.True(Width(text, 5) > 0.1f);
    }

    private static float Width(TextRenderer text, int character)
    {
        Span<System.Numerics.Vector3> corners = [new(0, 1, 0), new(1, 1, 0), new(1, 0, 0), new(0, 0, 0)];
        text.Warp!(character, corners);
        return (corners[1] - corners[0]).Length();
    }

    private sealed class Hats : InformationPopUp
    {
        protected override string Title => "Hats";

        protected override InformationCard[] Cards => [new(Kit.Room(8, 2), "One"), new(Kit.Room(8, 2), "Two"), new(Kit.Room(8, 2), "Three")];
    }
}
