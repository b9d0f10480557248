using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Game.Tests.Infrastructure.UI;

/// <summary>A window 10 high on rows of 2, the first of which shows 0.</summary>
public sealed class ListTests : ScreenTest
{
    private int _made;
    private string _clicked = "";

    [Fact]
    public void A_long_list_has_no_more_views_than_a_short_one()
    {
        List(10);
        int few = _made;
        _made = 0;

        var list = List(500);
        for (int i = 0; i < 20; i++)
            Throw(8);
        list.MoveTo(250, 0.5f);
        Run(1);

        Assert.InRange(_made, few, few + 1); // one more while two are cut in half
        Assert.InRange(Seen(list).Length, 5, 7);
        Assert.Contains(250, Seen(list));
    }

    [Fact]
    public void A_long_list_at_rest_costs_nothing_and_one_that_moves_only_what_its_new_rows_say()
    {
        var list = List(500);
        list.MoveTo(10);
        Run(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(2);
        long atRest = GC.GetAllocatedBytesForCurrentThread() - before;
        list.MoveTo(490, 2);
        Run(2);
        long moving = GC.GetAllocatedBytesForCurrentThread() - before - atRest;

        Assert.InRange(atRest, 0, 5_000);
        Assert.InRange(moving / 480, 0, 5_000);
    }

    [Theory]
    [InlineData(false, 0, 0, 4)]
    [InlineData(false, 250, 248, 252)]
    [InlineData(false, 499, 495, 499)]
    [InlineData(true, 0, 0, 4)]
    [InlineData(true, 250, 248, 252)]
    public void After_a_jump_the_row_is_there(bool isReversed, int to, int first, int last)
    {
        var list = List(500, isReversed);

        list.MoveTo(to);

        int[] seen = Seen(list);
        Assert.Equal((first, last), (seen[0], seen[^1]));
        Assert.Equal(isReversed, HeightOf(list, last) > HeightOf(list, first));
    }

    [Fact]
    public void It_is_dragged_glides_on_and_comes_back_from_beyond_its_ends()
    {
        var list = List(500);

        Throw(4);
        int left = Seen(list)[0];
        Run(1);
        Assert.True(Seen(list)[0] > left + 1);

        Throw(-8);
        Throw(-8);
        Throw(-8);
        Run(0.1);
        Assert.True(HeightOf(list, 0) > 4.1f || HeightOf(list, 0) < 3.9f);
        Run(3);
        Assert.Equal(4, HeightOf(list, 0), 0.01f);
        Assert.Equal("", _clicked);
    }

    [Fact]
    public void A_finger_that_rests_before_it_leaves_throws_nothing_and_a_lost_one_lets_go()
    {
        var list = List(500);
        Press(0, -3);
        MoveTo(0, 0);
        MoveTo(0, 3);
        Run(0.2);
        float place = HeightOf(list, 3);
        Release(0, 3);
        Run(0.5);
        Assert.Equal(place, HeightOf(list, 3), 0.05f);

        Press(0, -3);
        MoveTo(0, -1);
        World.Pointer.Cancel();
        Run(4);
        Assert.False(list.ScrollBar.IsMoving);
    }

    [Fact]
    public void The_mouse_wheel_turns_it_and_brings_it_back_from_its_ends()
    {
        var list = List(50);
        World.Pointer.Move(new Vector2(540, 960));

        Turn(-3);
        Assert.InRange(Seen(list)[0], 1, 6);

        Turn(-60);
        Assert.Equal(49, Seen(list)[^1]);
        Turn(3);
        Assert.InRange(Seen(list)[^1], 43, 48);

        Turn(-60, rest: 0.1); // it still comes back from beyond the end
        Turn(3);
        Assert.InRange(Seen(list)[^1], 43, 48);

        void Turn(int notches, double rest = 3)
        {
            for (int i = 0; i < Math.Abs(notches); i++)
            {
                World.Pointer.Scroll(Math.Sign(notches));
                Run(0.1);
            }

            Run(rest);
        }
    }

    [Theory]
    [InlineData("held")]
    [InlineData("gliding")]
    [InlineData("resting")]
    public void Filling_it_anew_keeps_its_place(string how)
    {
        var list = List(500);
        list.MoveTo(100);
        Press(0, -2);
        MoveTo(0, 0);
        MoveTo(0, 2);
        if (how != "held")
            Release(0, 2);
        if (how == "resting")
            Run(4);
        int row = Seen(list)[2];
        float before = HeightOf(list, row);

        list.Fill(Enumerable.Range(0, 600));

        Assert.Equal(before, HeightOf(list, row), 0.01f);
        Assert.Equal(how != "resting", list.ScrollBar.IsMoving);
        MoveTo(0, 3);
        Release(0, 3);
    }

    [Fact]
    public void A_higher_window_shows_more_rows_below_the_same_ones()
    {
        var list = List(500, options: new ListOptions { Gap = 0, GrowsWithWindow = true });
        list.MoveTo(100);
        (int[] before, float height) = (Seen(list), HeightOf(list, 99));

        Resize(1080, 2720); // 8 units higher, half of them below

        Assert.Equal(before[0], Seen(list)[0]);
        Assert.Equal(before.Length + 2, Seen(list).Length);
        Assert.Equal(height, HeightOf(list, 99), 0.01f);
    }

    [Theory]
    [InlineData(0, -4)]
    [InlineData(250, null)]
    [InlineData(499, 4)]
    public void The_pinned_row_waits_at_the_end_behind_which_it_is(int at, int? height)
    {
        var list = List(500);
        list.Pin(250);
        list.MoveTo(at);
        Run(0.1);

        var copies = list.Object.Children.Where(child => child.IsActive && child.Get<RowView<int>>() is not null).ToList();

        Assert.Equal(height is null ? [] : [(float)height], copies.Select(copy => copy.Transform.Position.Y));
    }

    [Fact]
    public void Rows_of_several_kinds_have_their_own_heights()
    {
        var list = Kit.List(8, 10, (int row) => row % 2, new ListOptions { Gap = 0 }, () => Row(2), () => Row(4));
        Root.Add(list);
        list.Fill(Enumerable.Range(0, 9));

        Assert.Equal([4, 1, -2], new[] { 0, 1, 2 }.Select(row => HeightOf(list, row)));
        list.MoveTo(8);
        Assert.Equal(-4, HeightOf(list, 8), 0.01f);
    }

    [Theory]
    [InlineData(7, 1, "0 7 1 2 3")]
    [InlineData(3, 1, "0 3 1 2 4")]
    [InlineData(1, 3, "0 2 3 1 4")]
    public void A_lifted_row_keeps_its_place_on_the_screen_and_goes_into_another(int from, int to, string order)
    {
        var list = List(20);
        list.MoveTo(from);
        float height = HeightOf(list, from);

        var row = list.Lift(from);
        Assert.Equal(height, row.Transform.Position.Y, 0.001f);
        list.MoveTo(0);
        Assert.Equal(height, row.Transform.Position.Y, 0.001f);
        Assert.Null(row.Object.GetAbove<Engine.Rendering.MaskGroup>());

        Host.Await(list.Drop(row, from, to).Wait());

        Assert.Equal(order, string.Join(' ', Enumerable.Range(0, 5).Select(index => TextOf(list.ElementAt(index)!))));
        Assert.Equal(4 - 2 * to, row.Transform.Position.Y, 0.001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Things_beside_the_list_follow_rows_that_are_out_of_sight(bool isReversed)
    {
        var list = List(50, isReversed);
        float height = 0;
        list.Moved += () => height = list.PlaceOf(30).Y;

        list.MoveTo(10);
        Assert.Null(list.ElementAt(30));
        Assert.Equal(HeightOf(list, 10) + (isReversed ? 40 : -40), height, 0.01f);

        Host.Await(list.MoveTo(30, 0.5f)!.Wait());
        Assert.Equal(HeightOf(list, 30), height, 0.01f);
        Assert.Equal(0, height, 0.01f);

        list.Fill(Enumerable.Range(0, 31));
        Assert.Equal(list.PlaceOf(30).Y, height, 0.01f);
    }

    [Fact]
    public void A_grown_row_keeps_its_sides_until_it_is_in_its_place()
    {
        var list = List(20);
        var row = list.Lift(3);
        row.Object.Scaled(1.2f);

        var drop = list.Drop(row, 3, 1);
        Run(0.3);
        Assert.True(row.Transform.LocalScale.X > 1);
        Assert.Null(row.Object.GetAbove<Engine.Rendering.MaskGroup>());

        Host.Await(drop.Wait());
        Assert.NotNull(row.Object.GetAbove<Engine.Rendering.MaskGroup>());
        Assert.Equal(2, row.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void A_row_can_be_pressed_and_what_the_window_cuts_off_cannot()
    {
        var list = List(20);
        Tap(0, 2);
        Assert.Equal("1", _clicked);

        Press(0, 0);
        MoveTo(0, 1);
        Run(0.1);
        Release(0, 1);
        Run(0.5);
        Tap(0, 5.3f);
        Assert.Equal("1", _clicked);
        Assert.True(list.ElementAt(0)!.Transform.Position.Y > 4.5f);
    }

    [Fact]
    public void A_row_that_is_filled_anew_under_the_finger_does_not_click()
    {
        var list = List(20);
        Press(0, 0);
        list.Fill(Enumerable.Range(5, 20));
        Release(0, 0);

        Assert.Equal("", _clicked);
    }

    [Fact]
    public void An_empty_list_is_a_list()
    {
        var list = List(0);
        Throw(4);
        Assert.Empty(Seen(list));

        list.Fill([1, 2]);
        Throw(4);
        Run(3);
        Assert.Equal(4, HeightOf(list, 0), 0.01f);
    }

    private ListView<int> List(int count, bool isReversed = false, ListOptions? options = null)
    {
        foreach (var old in Root.Children.ToArray())
            old.Destroy();
        var list = Kit.List(8, 10, () => Row(2), options ?? new ListOptions { Gap = 0, IsReversed = isReversed });
        Root.Add(list);
        list.Fill(Enumerable.Range(0, count));
        return list;
    }

    private RowOf<int> Row(float height)
    {
        _made++;
        var text = Kit.Text("", TextLook.Body);
        var button = new Button();
        button.OnSelectSuccessEvent += () => _clicked += text.Text;
        var row = Kit.Room(8, height).With(text);
        row.Object.Add(new GameObject("Button").With(new Engine.Input.BoxCollider2D { Size = new Vector2(8, height) }).With(button));
        return new(row, index => text.Text = $"{index}");
    }

    private void Throw(float way)
    {
        Press(0, -way / 2);
        for (int i = 1; i <= 4; i++)
            MoveTo(0, way * (i / 4f - 0.5f));
        Release(0, way / 2);
    }

    private static string TextOf(UIElement row) => row.Object.GetBelow<Label>()!.Text;

    private static float HeightOf(ListView<int> list, int row) => list.ElementAt(row)!.Transform.Position.Y;

    private static int[] Seen(ListView<int> list) => [.. Enumerable.Range(0, list.Count).Where(index => list.ElementAt(index) is not null)];
}
