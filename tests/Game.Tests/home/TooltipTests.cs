using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Tooltips;
using Modules.Infrastructure;

namespace Game.Tests.Home;

public sealed class TooltipTests : GameRun
{
    private static ToolbarService Tooltips => ContextsContainer.Get<ToolbarService>();

    protected override bool HasEvents => false;

    [Fact]
    public void One_bubble_at_a_time_opens_for_a_chest_and_goes_with_the_next_touch()
    {
        var chests = ShowChests();
        Tap(chests[0]);
        Assert.Equal(chests[0].Tooltip, Tooltips.Requester);
        Tap(chests[0]);
        Assert.False(Tooltips.IsToolBarOpen);

        Tap(chests[0]);
        Tap(chests[1]);
        Assert.Equal(chests[1].Tooltip, Tooltips.Requester);
        Game.TapAt(default);
        Host.Run(0.1);
        Assert.False(Tooltips.IsToolBarOpen);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(400, 960)]
    [InlineData(1200, 700)]
    public void It_stays_in_sight_in_every_window(int width, int height)
    {
        var chests = ShowChests();
        World.Screen.Resize(width, height);
        Host.Run(0.1);
        foreach (var chest in chests)
        {
            Tap(chest);
            Host.Run(0.5);
            var bubble = World.Scenes.ActiveScene!.Roots.Select(root => root.Find("Tooltip bubble")).First(found => found is not null)!;
            var body = bubble.GetBelow<Image>()!;
            foreach (int side in (int[])[-1, 1])
            {
                var corner = World.Camera!.WorldToScreen(body.Transform.Position + new Vector3(body.Size * side / 2, 0));
                Assert.InRange(corner.X, 0, width);
                Assert.InRange(corner.Y, 0, height);
            }

            Tap(chest);
        }
    }

    [Fact]
    public void A_long_sentence_stays_in_sight()
    {
        Start(24);
        var place = new GameObject("Asks").At(4.5f, 0);
        ContextsContainer.HomeContext!.Object.Add(place);
        SignalBus.Get<OpenToolBarSignal>().Invoke(new ToolbarModel
        {
            Requester = place, SpawnPositionTransform = place.Transform, Text = "Pass levels on your first try to progress to the next steps!",
        });
        Host.Run(0.5);
        var body = World.Scenes.ActiveScene!.Roots.Select(root => root.Find("Tooltip bubble")).First(found => found is not null)!.GetBelow<Image>()!;
        Assert.InRange(MathF.Abs(body.Transform.Position.X) + body.Size.X / 2, 0, 5.4f);
    }

    [Fact]
    public void It_goes_when_its_thing_is_scrolled_away()
    {
        Start(24);
        var thing = new GameObject("Thing");
        var opening = new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = new Vector2(4, 4) });
        ContextsContainer.HomeContext!.Object.Add(new GameObject("List").With(new MaskGroup()).Add(opening, thing));
        SignalBus.Get<OpenToolBarSignal>().Invoke(new ToolbarModel { Requester = thing, SpawnPositionTransform = thing.Transform, Text = "Look!" });
        foreach (float y in (float[])[0, 1.9f, 2.1f])
        {
            thing.At(0, y);
            Host.Run(0.1);
            Assert.Equal(y < 2, Tooltips.IsToolBarOpen);
        }
    }

    private List<ChestView> ShowChests()
    {
        Start(24);
        ContextsContainer.Get<GameFeatures>().Debug.Find(entry => entry.ToString() == "Rewards chests")!.Run();
        Host.Run(3);
        return World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<ChestView>()).ToList();
    }

    private void Tap(ChestView chest)
    {
        Game.TapAt(chest.Transform.Position);
        Host.Run(0.1);
    }
}
