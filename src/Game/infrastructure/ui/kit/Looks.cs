using System.Numerics;
using Engine.Rendering;

namespace Modules.Infrastructure;

/// <summary>The level that a screen belongs to: harder ones turn the title plate, the main button and the picture.</summary>
public enum Mood
{
    Normal,
    Hard,
    SuperHard,
}

/// <summary>Letters: their line height and colours. Outlines take the dark tone of what lies beneath.</summary>
public sealed record TextLook(float Size, TextStyle Style)
{
    public static readonly TextLook Headline = new(1.8f, Outlined(0xFFF0A0, 0xA2480F, 0.07f));
    public static readonly TextLook Title = new(0.8f, Outlined(0xFFF9E6, 0x143A7A));
    public static readonly TextLook Body = new(0.58f, Plain(0x4B3A78));
    public static readonly TextLook Note = new(0.44f, Plain(0x8A6A5C));
    public static readonly TextLook Counter = new(0.56f, Plain(0xFFF6E2));
    public static readonly TextLook Badge = new(0.44f, Plain(0xFFFFFF));

    /// <summary>Lies half on a progress bar's fill and half on its track. A wide outline would hide where the fill ends.</summary>
    public static readonly TextLook OnProgress = new(0.44f, Outlined(0xFFFFFF, 0x43316F, 0.06f) with { Drop = 0.03f });

    /// <summary>Body text that lies on the dimmed scene instead of a panel.</summary>
    public static readonly TextLook OnDusk = new(0.58f, Plain(0xFFF6E2));

    public static TextStyle Plain(int color) => new() { Color = Color.Hex(color) };

    public static TextStyle Outlined(int color, int outline, float width = 0.1f) =>
        new() { Color = Color.Hex(color), Outline = Color.Hex(outline), OutlineWidth = width, Drop = 0.07f };
}

/// <summary>One rank of buttons.</summary>
public sealed record ButtonLook(string Sprite, Vector2 Size, float TextSize, int Outline)
{
    public static readonly ButtonLook Primary = new("ui/button-primary", new(7.2f, 1.9f), 0.92f, 0xA2480F);
    public static readonly ButtonLook Hard = Primary with { Sprite = "ui/button-hard", Outline = 0x6C0E3A };
    public static readonly ButtonLook SuperHard = Primary with { Sprite = "ui/button-super-hard", Outline = 0x3B156E };
    public static readonly ButtonLook Offer = new("ui/button-secondary", new(7.2f, 1.55f), 0.72f, 0x0A4F63);
    public static readonly ButtonLook Quiet = new("ui/button-quiet", new(4.4f, 1.2f), 0.6f, 0x2C1D52);

    /// <summary>The same below a main button of the super hard colour, which is as violet as that.</summary>
    public static readonly ButtonLook QuietPale = Quiet with { Sprite = "ui/button-quiet-pale", Outline = 0x5F4C99 };

    public static readonly ButtonLook Small = new("ui/button-small", new(1.9f, 1.1f), 0.5f, 0x9C3F12);
    public static readonly ButtonLook SmallLagoon = Small with { Sprite = "ui/button-small-lagoon", Outline = 0x0A4F63 };
    public static readonly ButtonLook Price = new("ui/button-price", new(2.4f, 1.1f), 0.56f, 0x0A5142);

    /// <summary>A main button that takes money.</summary>
    public static readonly ButtonLook Buy = Primary with { Sprite = "ui/button-buy", Outline = Price.Outline };

    /// <summary>What any button turns to while it can't be pressed.</summary>
    public const string OffSprite = "ui/button-off";

    public const int OffOutline = 0x7B6794;

    public static ButtonLook WayOut(Mood mood) => mood == Mood.SuperHard ? QuietPale : Quiet;

    public static ButtonLook Main(Mood mood) => mood switch { Mood.Hard => Hard, Mood.SuperHard => SuperHard, _ => Primary };
}
