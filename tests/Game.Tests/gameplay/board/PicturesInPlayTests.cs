using Engine.Content;
using Game.Tests.Play;
using Modules.Contexts.GamePlay.Loop;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.Board;

public sealed class PicturesInPlayTests : GameRun
{
    protected override bool HasEvents => false;

    // Each page takes memory as a whole, for a single picture on it, too.
    [Fact]
    public void A_plain_level_needs_no_pages_but_those_of_the_board_and_the_interface()
    {
        Start(24);
        Play("level 62\nrest");

        SortedSet<string> pages = [];
        foreach (ref readonly var command in World.Picture.Commands)
            if (command.Texture is ArtPage page)
                pages.Add(page.Name);

        Assert.Equal(["board", "interface"], pages);
    }

    [Fact]
    public void Each_level_that_begins_lets_the_pictures_before_it_go()
    {
        int times = 0;
        World.Backstage.GiveBackUnseen = () => times++;
        Start(24);
        Game.TapButton("Level 24");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the level begins");
        Assert.Equal(1, times);

        ContextsContainer.Get<GamePlayStateManager>().WinState();
        Game.Run(5);
        Game.TapButton("Next level");
        Game.RunUntil(() => PlayedGame.IsPlaying, "the next level begins");
        Assert.Equal(2, times);
    }
}
