using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure.UI;

public sealed class PopUpTests : ScreenTest
{
    private readonly List<TestPopUp> _opened = [];
    private int _clicks;

    public PopUpTests()
    {
        PopUpTemplates.Register(nameof(TestPopUp), () =>
        {
            _opened.Add(new TestPopUp());
            return new GameObject().With(_opened[^1]);
        });
    }

    [Fact]
    public void The_top_one_closes_first_and_its_button_answers_alone()
    {
        Open();
        Open();

        Tap(_opened[0].CloseButton);
        Run(1);

        Assert.True(_opened[1].IsDestroyed);
        Assert.False(_opened[0].IsDestroyed);
        Assert.Same(_opened[0], PopUps.GetPopUp<TestPopUp>());
        Assert.True(Input.IsActive);
    }

    [Fact]
    public void What_moves_into_an_open_pop_up_or_gets_a_new_order_there_answers()
    {
        var row = Kit.MainButton("Row", () => _clicks++);
        Root.Add(row);
        Open();
        var button = _opened[0].CloseButton;

        _opened[0].Object.Add(row.Object);
        row.Transform.Position = new Vector3(0, 6, 0);
        row.RaycastOrder = 1;
        Tap(row);
        Assert.Equal(1, _clicks);

        button.RaycastOrder = 2;
        Tap(button);
        Run(1);
        Assert.True(_opened[0].IsDestroyed);
    }

    [Fact]
    public void The_one_below_stays_in_sight_and_fits_every_window()
    {
        Open();
        Open();
        Resize(1920, 1080);

        var panel = _opened[0].Object.GetBelow<PanelView>(includeInactive: true)!;
        var dimmer = _opened[0].Object.GetBelow<TiledSpriteScaler>(includeInactive: true)!.Object;

        Assert.True(panel.Object.IsActiveInTree);
        Assert.True(dimmer.Get<Image>()!.Size.X >= 19.2f * 16 / 9 - 0.01f);
    }

    /// <summary>Only where the two would be read together.</summary>
    [Fact]
    public void A_title_behind_that_of_a_pop_up_is_hidden_until_it_closes()
    {
        PopUpTemplates.Register(nameof(HighPopUp), () => new GameObject().With(new HighPopUp()));
        Open();
        var sign = _opened[0].Object.GetBelow<TitlePlate>()!.Sign.SpriteRenderer;
        foreach (var (name, alpha) in new[] { (nameof(TestPopUp), 0), (nameof(HighPopUp), 1) })
        {
            PopUps.OpenPopUp(new PopUpArguments { Name = name });
            Run(1);
            Assert.Equal((name, alpha), (name, sign.Alpha));
            PopUps.ClosePopUp();
            Run(1);
            Assert.Equal(1, sign.Alpha);
        }
    }

    [Fact]
    public void Another_view_is_filled_and_a_panel_that_is_too_high_for_it_shrinks()
    {
        Resize(1920, 1080);
        var editor = new SceneContext();
        editor.Container.RegisterSingletonUsingInstance<IUIRoot>(new CanvasUIRoot { Camera = new Camera { OrthographicSize = 5.4f } });
        ContextsContainer.CurrentContext = editor;
        PopUpTemplates.Register("High", () => new GameObject().With(new HighPopUp()));

        PopUps.OpenPopUp(new PopUpArguments { Name = "High" });
        Run(1);

        var popUp = PopUps.GetPopUp<HighPopUp>()!.Object;
        Assert.Equal(new Vector2(19.2f, 10.8f), popUp.GetBelow<TiledSpriteScaler>()!.Object.Get<Image>()!.Size);
        var panel = popUp.GetBelow<PanelView>()!;
        Assert.Equal(10.8f, panel.Size.Y * panel.Transform.Scale.Y, 0.01f);
    }

    [Fact]
    public void A_hasty_second_tap_closes_nothing_below()
    {
        Open();
        Open();

        Tap(_opened[1].CloseButton);
        Tap(_opened[1].CloseButton);
        Run(1);

        Assert.False(_opened[0].IsDestroyed);
    }

    [Fact]
    public void One_that_came_while_another_left_lies_below_the_next()
    {
        PopUps.OpenPopUp(Arguments());
        PopUps.ClosePopUp();
        PopUps.OpenPopUp(Arguments());
        Run(1);
        PopUps.OpenPopUp(Arguments());

        Assert.True(_opened[2].TouchOrder > _opened[1].TouchOrder);
    }

    [Fact]
    public void Whoever_waits_goes_on_when_all_are_closed()
    {
        var waits = new[] { PopUps.OpenPopupAsync(Arguments()), PopUps.OpenPopupAsync(Arguments()) };
        Run(0.1);
        Assert.DoesNotContain(waits, wait => wait.IsCompleted);

        SignalBus.Get<CloseAllPopUpsSignal>().Invoke();

        Assert.All(waits, wait => Assert.True(wait.IsCompletedSuccessfully));
        Assert.All(_opened, popUp => Assert.True(popUp.IsDestroyed));
        Assert.False(PopUps.IsPopUpOpen(nameof(TestPopUp)));
    }

    [Fact]
    public void A_failing_exit_leaves_nothing_behind()
    {
        ExpectFailure("PopUpService ClosePopUpAsync");
        Open();
        _opened[0].FailsToHide = true;

        PopUps.ClosePopUp();
        Run(0.1);

        Assert.True(_opened[0].IsDestroyed);
    }

    [Fact]
    public void A_missing_template_opens_nothing_and_is_reported()
    {
        ExpectFailure("NoSuchPopUp");
        var wait = PopUps.OpenPopupAsync(new PopUpArguments { Name = "NoSuchPopUp" });
        Assert.True(wait.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_first_touch_without_a_connection_asks_for_one_and_later_ones_pass()
    {
        PopUpTemplates.Register("NoInternetConnectionPopUp", () => new GameObject().With(new NoInternetConnectionPopUp()));
        IsOnline = false;
        Input.SetRemoteConfigs(() => true);

        Tap(0, 0);
        Assert.True(PopUps.IsPopUpOpen("NoInternetConnectionPopUp"));
        Run(1);
        Tap(PopUps.GetPopUp<NoInternetConnectionPopUp>()!.CloseButton);

        Assert.False(PopUps.IsPopUpOpen("NoInternetConnectionPopUp"));
    }

    [Fact]
    public void One_that_cannot_be_built_is_not_open()
    {
        PopUpTemplates.Register(nameof(BrokenPopUp), () => new GameObject().With(new BrokenPopUp()));

        Assert.Throws<InvalidOperationException>(() => PopUps.OpenPopUp(new PopUpArguments { Name = nameof(BrokenPopUp) }));

        Assert.False(PopUps.IsAnyPopUpOpen);
    }

    [Fact]
    public void Opening_and_closing_leaves_no_listener()
    {
        int before = SignalBus.Bus.HandlerCount;
        for (int i = 0; i < 20; i++)
        {
            Open();
            PopUps.ClosePopUp();
            Run(0.5);
        }

        Assert.Equal(before, SignalBus.Bus.HandlerCount);
        Assert.All(_opened, popUp => Assert.True(popUp.IsDestroyed));
    }

    private static PopUpArguments Arguments() => new() { Name = nameof(TestPopUp) };

    private void Open()
    {
        SignalBus.Get<OpenPopUpSignal>().Invoke(Arguments());
        Run(1);
        Assert.True(_opened[^1].IsAtRest);
    }

    private class TestPopUp : PopUp
    {
        public Button CloseButton { get; private set; } = null!;

        public bool FailsToHide { get; set; }

        protected override UIElement Build() => Kit.Panel("Test", CloseButton = Kit.MainButton("Close", Close));

        protected override void OnHide()
        {
            if (FailsToHide)
                throw new InvalidOperationException("no way out");
        }
    }

    private sealed class HighPopUp : PopUp
    {
        protected override UIElement Build() => Kit.Panel("High", Kit.Room(1, 14));
    }

    private sealed class BrokenPopUp : PopUp
    {
        protected override UIElement Build() => throw new InvalidOperationException("nothing to show");
    }

    private sealed class NoInternetConnectionPopUp : TestPopUp;
}
