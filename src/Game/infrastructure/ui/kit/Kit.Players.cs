using System.Numerics;
using Engine.Content;
using Engine.Scenes;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>From the middle of a player's picture down to that of its ring, in ring widths.</summary>
    public const float RingDrop = 0.04f;

    /// <summary>A player's picture in its ring; the green one marks the own or chosen player.</summary>
    public static Image Portrait(string player, float size = 1.1f, bool isOwn = false) =>
        Portrait(Picture($"players/{player}", size * 0.8f), size, isOwn);

    public static T Portrait<T>(T picture, float size, bool isOwn = false)
        where T : UIElement => Portrait(picture, size, isOwn, out _);

    /// <param name="ring">For places that show one player after another: <see cref="RingOf"/> says what it turns to.</param>
    public static T Portrait<T>(T picture, float size, bool isOwn, out Image ring)
        where T : UIElement
    {
        ring = Picture(RingOf(isOwn), size);
        // The ring lies on the picture, whose middle is a little above that of the ring and its shadow.
        picture.With(ring, 0, -size * RingDrop);
        return picture;
    }

    public static Sprite RingOf(bool isOwn) => Art.Get(isOwn ? "players/portrait-own" : "players/portrait");

    /// <summary>One big reward with its amount on the lower edge.</summary>
    public static Image RewardTile(string icon, string amount, float width = 2.4f)
    {
        float scale = width / 2.4f;
        return Picture("ui/tile-reward", width)
            .With(Icon(icon, 1.66f * scale), 0, 0.08f * scale)
            .With(AmountOnly(amount, 0.7f * scale), 0, -1.02f * scale);
    }

    /// <summary>Only the number, for things that show what they are.</summary>
    /// <param name="width">For a text that changes; 0: as wide as the text.</param>
    public static CounterView AmountOnly(string text, float height = 0.7f, float width = 0) => Count("ui/amount", null, text, height, width);

    /// <summary>A sunken bed for lists and rows of things; on cream panels the light one.</summary>
    public static Image Tray(float width, float height, bool isOnCream = false) =>
        Sliced(isOnCream ? "ui/tray-cream" : "ui/tray", width, height);

    /// <summary>A sticker for a discount.</summary>
    public static Image Seal(string text)
    {
        var seal = Picture("ui/seal").With(Fitted(text, TextLook.Badge, 0.85f), 0, 0.03f);
        seal.Transform.LocalEulerAngles = new Vector3(0, 0, 8);
        return seal;
    }

    /// <summary>Shows one of several contents; tells which at each tap, also on the chosen one: its content is brought up to date.</summary>
    public static TabBar Tabs(Action<int> chosen, params ReadOnlySpan<string> names)
    {
        const float Width = 9.6f;
        const float Height = 1.2f;
        float each = (Width - 0.3f) / names.Length;
        var mark = Sliced("ui/tab", each, Height - 0.12f);
        var bar = new TabBar { Tray = Tray(Width, Height), Mark = mark, WidthOfOne = each, Count = names.Length };
        var root = new GameObject("Tabs").Add(bar.Tray, mark);
        for (int i = 0; i < names.Length; i++)
        {
            int index = i;
            var name = Fitted(names[i], new TextLook(0.56f, TextLook.Outlined(0xFFF6E2, 0x2C1D52)), each - 0.5f);
            var button = Touchable(new Tab(bar, index) { Face = name }, new Vector2(each, Height), name, () =>
            {
                bar.Choose(index);
                chosen(index);
            });
            root.Add(new GameObject(names[i]).At(bar.PlaceOf(i), 0.03f).With(button));
        }

        root.Add(bar);
        bar.Choose(0, isAtOnce: true);
        return bar;
    }
}
