using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure.UI;

public sealed class TouchTests : ScreenTest
{
    private readonly List<string> _clicks = [];

    [Fact]
    public void Only_the_highest_order_under_the_finger_answers_and_all_of_it()
    {
        Add("low", order: 3);
        Add("high", order: 5);
        Add("also high", order: 5);

        Tap(0, 0);

        Assert.Equal(["also high", "high"], _clicks.Order());
    }

    [Fact]
    public void What_is_disabled_hidden_or_on_a_hidden_screen_lets_the_touch_through()
    {
        Add("bottom", order: 1);
        Add("disabled", order: 4).SetRaycastable(false);
        Add("hidden", order: 3).Show(false);
        var screen = new GameObject("Hidden screen");
        Root.Add(screen);
        Add("on hidden screen", order: 2, parent: screen);
        screen.SetActive(false);

        Tap(0, 0);

        Assert.Equal(["bottom"], _clicks);
    }

    [Fact]
    public void A_new_order_counts_for_the_next_touch()
    {
        var first = Add("first", order: 1);
        Add("second", order: 2);

        first.RaycastOrder = 3;
        Tap(0, 0);

        Assert.Equal(["first"], _clicks);
    }

    [Fact]
    public void What_a_mask_hides_lets_the_touch_through()
    {
        Add("below");
        var list = new GameObject("List").At(0, 1).With(new MaskGroup())
            .Add(new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = new Vector2(4, 2) }));
        Root.Add(list);
        Add("row", order: 1, parent: list).Transform.Position = Vector3.Zero;

        Tap(0, 0.2f);
        Host.Run(0.5);
        Tap(0, -0.2f);

        Assert.Equal(["row", "below"], _clicks);
    }

    [Fact]
    public void The_second_half_of_a_double_click_means_nothing_that_the_first_one_uncovered()
    {
        Add("below");
        var above = Add("above", order: 1);
        above.OnSelectSuccessEvent += () => above.Object.SetActive(false);

        Tap(0, 0);
        Tap(0, 0);
        Assert.Equal(["above"], _clicks);

        Host.Run(0.5);
        Tap(0, 0);
        Assert.Equal(["above", "below"], _clicks);
    }

    [Theory]
    [InlineData(0.05f, true)]
    [InlineData(3f, false)]
    public void A_press_that_slides_off_is_no_click(float way, bool clicks)
    {
        Add("button");

        Press(0, 0);
        MoveTo(way, 0);
        Release(way, 0);

        Assert.Equal(clicks, _clicks.Count == 1);
    }

    [Fact]
    public void Input_switched_off_or_a_lost_finger_lets_a_pressed_button_rise_again()
    {
        var button = Add("button");
        foreach (var interruption in (Action[])[SignalBus.Get<DisableInputSignal>().Invoke, World.Pointer.Cancel])
        {
            SignalBus.Get<EnableInputSignal>().Invoke();
            Press(0, 0);
            Run(0.1);
            Assert.True(button.Face!.Transform.LocalPosition.Y < -0.05f);

            interruption();
            Run(0.5);

            Assert.Equal(0, button.Face.Transform.LocalPosition.Y, 0.001f);
            World.Pointer.Release(Vector2.One);
            Run(0.1);
        }

        Assert.Empty(_clicks);
    }

    [Fact]
    public void A_drag_takes_the_touch_away_from_the_buttons_it_began_on()
    {
        Add("row");
        var list = Root.Add(new GameObject("List").With(new BoxCollider2D { Size = new Vector2(8) }).With(new DraggedList())).GetBelow<DraggedList>()!;

        Press(0, 0);
        MoveTo(0, 0.5f);
        MoveTo(0, 0.7f);
        Release(0, 0.7f);

        Assert.Empty(_clicks);
        Assert.Equal(2, list.Drags);
    }

    [Fact]
    public void A_limit_to_one_type_neither_lets_others_answer_nor_lets_them_block()
    {
        Add("other", order: 5);
        Root.Add(new GameObject("Play").With(new BoxCollider2D()).With(Clicking(new Modules.Contexts.Home.Play.PlayButton(), "play")));

        SignalBus.Get<EnableInputSignalForOnlyPlayButton>().Invoke();
        Tap(0, 0);
        SignalBus.Get<EnableInputSignal>().Invoke();
        Host.Run(0.5);
        Tap(0, 0);

        Assert.Equal(["play", "other"], _clicks);
    }

    [Fact]
    public void Touches_return_when_the_last_block_ends_and_not_while_a_scene_changes()
    {
        Add("button");
        var outer = new InputBlock();
        using (new InputBlock())
            Tap(0, 0);
        Tap(0, 0);
        SignalBus.Get<EnableInputSignal>().Invoke();
        Tap(0, 0);
        Assert.Empty(_clicks);

        SignalBus.Get<DisableInputSignal>().Invoke();
        outer.Dispose();
        Tap(0, 0);
        Assert.Empty(_clicks);

        SignalBus.Get<EnableInputSignal>().Invoke();
        Tap(0, 0);
        Assert.Equal(["button"], _clicks);
    }

    [Fact]
    public void What_still_answers_must_be_allowed_by_all_blocks()
    {
        Add("other", order: 5);
        Root.Add(new GameObject("Play").With(new BoxCollider2D()).With(Clicking(new Modules.Contexts.Home.Play.PlayButton(), "play")));

        using (new InputBlock(typeof(Modules.Contexts.Home.Play.PlayButton)))
        {
            Tap(0, 0);
            using (new InputBlock(typeof(Button)))
                Tap(0, 0);
            using (new InputBlock(typeof(UITouchBlockerElement)))
                Tap(0, 0);
            using (new InputBlock())
                Tap(0, 0);
        }

        Assert.Equal(["play", "play"], _clicks);
    }

    [Fact]
    public void A_block_that_waits_for_a_pop_up_is_lifted_meanwhile()
    {
        Add("button");
        using var block = new InputBlock();
        var sequence = block.LiftFor(World.Time.Delay(1));
        Tap(0, 0);
        Host.Await(sequence);
        Tap(0, 0);

        Assert.Equal(["button"], _clicks);
    }

    /// <summary>A finger is down for many frames, and steps at home that have nothing to show pass in one.</summary>
    [Fact]
    public void A_block_that_is_lifted_for_nothing_leaves_what_is_pressed()
    {
        Add("button");
        using var block = new InputBlock(typeof(Button));
        Press(0, 0);
        Host.Await(block.LiftFor(Task.CompletedTask));
        Release(0, 0);

        Assert.Equal(["button"], _clicks);
    }

    [Fact]
    public void A_running_tutorial_gets_every_touch()
    {
        Add("button");
        Tutorial.IsTutorialActive = true;

        Tap(0, 0);

        Assert.Empty(_clicks);
        Assert.Equal(1, Tutorial.Clicks);
    }

    [Fact]
    public void A_switch_takes_no_second_tap_until_it_has_arrived()
    {
        List<bool> states = [];
        var toggle = Kit.Switch(true, states.Add);
        Root.Add(toggle);

        Tap(0, 0);
        Tap(0, 0);
        Run(0.3);
        Tap(0, 0);

        Assert.Equal([false, true], states);
    }

    [Fact]
    public void A_cancelled_press_is_still_heard()
    {
        Add("button");
        List<SoundType> sounds = [];
        SignalBus.Get<PlayOneShotSoundEffect>().Subscribe(sounds.Add);
        Add("behind").Transform.LocalPosition = new Vector3(2, 0, 0);

        Press(0, 0);
        MoveTo(2, 0);
        Release(2, 0);

        Assert.Equal([SoundType.WexmoorButtonRegular], sounds);
        Assert.Empty(_clicks);
    }

    private Button Add(string name, int order = 0, GameObject? parent = null)
    {
        var face = new GameObject("Face");
        var button = Clicking(new Button { Face = face }, name);
        (parent ?? Root).Add(new GameObject(name).With(new BoxCollider2D()).Add(face).With(button));
        button.RaycastOrder = order;
        return button;
    }

    private T Clicking<T>(T button, string name)
        where T : Button
    {
        button.OnSelectSuccessEvent += () => _clicks.Add(name);
        return button;
    }

    private sealed class DraggedList : UITouchableElement, IDraggable
    {
        private bool _isDragging;

        public int Drags { get; private set; }

        public void OnDragStart(Vector2 position) => _isDragging = true;

        public void OnDrag(Vector2 position) => Drags++;

        public bool IsDragging() => _isDragging;

        public override void OnTouchDown(Vector2 position)
        {
        }

        public override void OnTouchUp(Vector2 position) => _isDragging = false;

        public override void OnTouchCancel(Vector2 position) => _isDragging = false;
    }
}
