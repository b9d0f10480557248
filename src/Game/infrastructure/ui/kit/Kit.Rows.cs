using System.Numerics;
using Engine.Input;
using Engine.Scenes;

namespace Modules.Infrastructure;

/// <summary>What a row says about its contents.</summary>
public enum RowLook
{
    Plain,

    /// <summary>The player's own.</summary>
    Own,

    /// <summary>Finished or locked: pressed flat.</summary>
    Done,
}

public static partial class Kit
{
    public const float PageRowWidth = 9.7f;

    /// <summary>A plate in a list. Put a <see cref="Space"/> between who or what (left) and how much or what to press (right).</summary>
    public static Image ListRow(params ReadOnlySpan<UIElement?> parts) => ListRow(RowLook.Plain, ContentWidth, parts);

    public static Image ListRow(RowLook look, float width, params ReadOnlySpan<UIElement?> parts)
    {
        string sprite = look switch { RowLook.Own => "ui/row-own", RowLook.Done => "ui/row-done", _ => "ui/row" };
        var row = Sliced(sprite, width, 1.4f);
        row.Piece = Piece.ListRow;
        return row.With(Flow(new Flow { IsRow = true, Length = width - 0.7f }, parts), 0, 0.05f);
    }

    /// <summary>One setting: its icon, its name and its switch.</summary>
    public static Image SwitchRow(string icon, string name, RadioToggle toggle) =>
        ListRow(Icon(icon, 0.85f), Text(name, TextLook.Body), Space(), toggle);

    /// <summary>Slides to the other side when it is tapped, and tells the new state.</summary>
    public static RadioToggle Switch(bool isOn, Action<bool> changed)
    {
        const float Height = 0.84f;
        const float Scale = Height / 0.96f;
        const float Way = 0.44f; // the knob slides between 44 and 132 on a track of 176
        const float SmallGreen = 0.84f; // just hidden by the knob
        var off = Picture("ui/switch-off");
        var on = Sliced("ui/switch-on", off.Size.X, off.Size.Y);
        var label = Picture("ui/switch-on-label").Object.At(-0.35f, -0.02f);
        var knob = Picture("ui/switch-knob");
        var size = off.Size * Scale;

        var looks = new GameObject("Looks").Scaled(Scale)
            .Add(off.Object, on.Object.At(-off.Size.X / 2, 0), label, new GameObject("Knob").With(knob));
        var animation = looks.Add(new RadioToggleAnimation
        {
            SwitchButton = knob.Object.Parent!,
            GreenBackground = on.SpriteRenderer,
            GreenBackgroundSize = on.Size,
            SmallGreenBackgroundSize = on.Size with { X = SmallGreen },
            OnText = label,
            NameDisablePosition = label.Transform.LocalPosition.X,
            OnPosition = Way,
            OffPosition = -Way,
        });
        var toggle = new RadioToggle { Animation = animation };
        toggle.OnToggleChanged += changed;
        new GameObject("Switch").With(new BoxCollider2D { Size = Vector2.Max(size, Vector2.One) }).Add(looks).Add(toggle);
        toggle.SetToggle(isOn);
        return toggle;
    }

    /// <summary>An icon with how much there is of it, on a dusk label: under rewards, on panel edges.</summary>
    /// <param name="width">For a number that changes; 0: as wide as the text.</param>
    public static CounterView Amount(string icon, string text, float height = 1, float width = 0) => Count("ui/amount", icon, text, height, width);

    /// <summary>How long an event or offer still lasts, for the lower edge of its panel.</summary>
    public static CounterView TimeLeft(DateTime end)
    {
        var time = Amount("icons/clock", "", 0.9f, 3.2f);
        time.Object.Add(new Timer { TimeText = time.Label }).Initialize(end, () => { });
        return time;
    }

    /// <summary>The sunken pill for coins, lives and clocks. With an action it gets a plus and can be pressed.</summary>
    public static CounterView Counter(string icon, string text, Action? more = null, float width = 3.1f)
    {
        var counter = Count("ui/counter", icon, text, 0.76f, width);
        return more is null ? counter : counter.WithEnd(PictureButton(Picture("ui/plus", 0.56f), more));
    }

    /// <summary>A small red label for a corner: "Popular", "Hard".</summary>
    public static CounterView Tag(string text, string? icon = null) => Count("ui/tag", icon, text, 0.72f, 0);

    /// <summary>The same in green, for gifts: "Free".</summary>
    public static CounterView GreenTag(string text) => Count("ui/tag-green", null, text, 0.72f, 0);

    private static CounterView Count(string sprite, string? icon, string text, float height, float width)
    {
        var plate = Sliced(sprite, Math.Max(1, width), height);
        var image = icon is null ? null : icon == "icons/clock" ? Clock(height * 1.1f) : Icon(icon, height * 1.1f);
        var label = Text(text, TextLook.Counter with { Size = height * 0.66f });
        var counter = new CounterView { Plate = plate, Icon = image, Label = label, FixedWidth = width };
        new GameObject("Counter").Add(image is null ? [plate, label] : [plate, image, label]).Add(counter);
        counter.Arrange();
        return counter;
    }
}
