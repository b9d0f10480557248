using Engine.Input;
using Modules.Infrastructure;

namespace Game.Tests.Infrastructure.UI;

public sealed class WritingFieldTests : ScreenTest
{
    private readonly List<string> _written = [];

    /// <summary>What is typed: letters, &lt; backspace, x delete, and the keys H(ome), E(nd), L(eft), R(ight).</summary>
    [Theory]
    [InlineData("ab", "", "ab")]
    [InlineData("cd", "ab", "abcd")]
    [InlineData("<<<", "ab", "")]
    [InlineData("Hc", "ab", "cab")]
    [InlineData("LLxRc", "ab", "bc")]
    [InlineData("HxxxEc", "ab", "c")]
    [InlineData("<", "a🚗", "a")]
    [InlineData("Lc", "a🚗", "ac🚗")]
    [InlineData("cdefgh", "ab", "abcdef")] // six are enough
    public void Keys_write_where_the_caret_stands(string keys, string before, string after)
    {
        Tap(Open(before, 0));
        foreach (char key in keys)
            Strike(key);
        World.Keys.Press(Key.Enter);
        Run(0.05);

        Assert.Equal([after], _written);
        Assert.Null(World.Keys.Focus);
    }

    /// <summary>All of it is selected at first, wherever the caret stood.</summary>
    [Theory]
    [InlineData("cdefgh", "cdefgh")]
    [InlineData("<", "")]
    [InlineData("xc", "c")]
    [InlineData("Lc", "cab")]
    [InlineData("Ec", "abc")]
    public void Typing_replaces_what_is_selected(string keys, string after)
    {
        var field = Open("ab", 0);
        Tap(field);
        Strike('L');
        field.Editor.SelectAll();
        foreach (char key in keys)
            Strike(key);
        Assert.Equal(after, field.Text);
    }

    [Fact]
    public void Keys_and_letters_of_one_slow_frame_are_heard_in_their_order()
    {
        var field = Open("ab", 0);
        Tap(field);
        World.Keys.Press(Key.LeftControl);
        Run(0.02);
        World.Keys.Press(Key.A);
        World.Keys.Release(Key.LeftControl);
        World.Keys.Release(Key.A);
        World.Keys.Type('c');
        Run(0.1);
        Assert.Equal("c", field.Text);
    }

    /// <summary>Level files have thousands of letters.</summary>
    [Fact]
    public void A_long_text_is_pasted_whole_and_shown_in_part()
    {
        var field = Kit.Field("<>", _written.Add, mostCharacters: 5000);
        field.Editor.MostShown = 10;
        Root.Add(field.Object);
        Tap(field);
        World.Keys.Press(Key.Left);
        World.Keys.Release(Key.Left);
        Run(0.05);
        string text = string.Concat(Enumerable.Range(1000, 1000));
        World.Device.Copy(text + "\n");
        World.Keys.Press(Key.LeftControl);
        World.Keys.Press(Key.V);
        Run(0.05);
        Assert.Equal(("<" + text + ">", 10), (field.Text, field.Label.Text.Length));
        Strike('<');
        Strike('H');
        Assert.Equal("<100010011", field.Label.Text);
        Tap(0, -5);
        Assert.Equal(["<" + text[..^1] + ">"], _written);
    }

    [Fact]
    public void Only_the_field_that_was_tapped_last_is_written_in()
    {
        var (first, second) = (Open("one", 0), Open("two", 3));
        Strike('!');
        Tap(first);
        Tap(second);
        Strike('!');
        Tap(0, -5);
        Strike('!');

        Assert.Equal(["one", "two!"], _written);
        Tap(first);
        first.Object.Destroy();
        Assert.Null(World.Keys.Focus);
    }

    private WritingField Open(string text, float y)
    {
        var field = Kit.Field(text, _written.Add, mostCharacters: 6);
        Root.Add(field.Object.At(0, y));
        return field;
    }

    private void Strike(char key)
    {
        Key? move = key switch { 'H' => Key.Home, 'E' => Key.End, 'L' => Key.Left, 'R' => Key.Right, _ => null };
        if (move is { } known)
        {
            World.Keys.Press(known);
            World.Keys.Release(known);
        }
        else
            World.Keys.Type(key switch { '<' => '\b', 'x' => '\x7f', _ => key });
        Run(0.05);
    }
}
