using System.Numerics;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>The board of a pop-up, with one column on it and its title on the upper edge.</summary>
    public static PanelView Panel(string title, params ReadOnlySpan<UIElement?> parts) => Panel(title, Mood.Normal, parts);

    public static PanelView Panel(string title, Mood mood, params ReadOnlySpan<UIElement?> parts)
    {
        var board = Sliced("ui/panel", PanelView.Width, 4);
        var column = Column(parts);
        var plate = title.Length == 0 ? null : Plate(title, mood);
        var panel = new PanelView { Board = board, Content = column, Title = plate };
        new GameObject("Panel").Add(board, column).Add(panel);
        if (plate is not null)
            panel.Hang(plate, new Vector2(0, 1), default);
        panel.Arrange();
        return panel;
    }

    /// <summary>The street sign for titles.</summary>
    public static TitlePlate Plate(string title, Mood mood = Mood.Normal, float height = 1.6f)
    {
        int outline = mood switch { Mood.Hard => 0x6C0E3A, Mood.SuperHard => 0x3B156E, _ => 0x143A7A };
        var look = new TextLook(height / 2, TextLook.Outlined(0xFFF9E6, outline));
        var sign = Sliced("ui/plate" + Suffix(mood), 1, height);
        var label = Fitted(title, look, 6.6f);
        var plate = new TitlePlate { Sign = sign, Label = label, Height = height, SmallestWidth = height * 3 };
        new GameObject("Plate").Add(sign, new GameObject("On plate").At(0, height * 0.04f).With(label)).Add(plate);
        plate.Arrange();
        return plate;
    }
}
