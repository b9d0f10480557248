using System.Numerics;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.MagicLab;

public sealed class MagicLabInfoPopup : InformationPopUp
{
    private const float Height = 2.5f;

    protected override string Title => "Potion Kitchen";

    protected override InformationCard[] Cards =>
    [
        new(Card(-2.9f, TaskRow(), Bottle(2.9f, -0.1f, 1.15f)), "Each task fills a bottle."),
        new(Card(-4.1f, Pot(), Bottle(-1.15f, 0.72f, 0.75f, -112)), "All bottles go into the pot."),
        new(Card(-4.1f, Rays(9, isBrief: false).Object.At(0, -0.2f), Chest(1, -2.15f, 1.15f), Chest(3, 2.15f, 1.2f), Chest(4, 0, 1.65f)),
            "It cooks five chests."),
    ];

    protected override void OnShow() => EventSender.Instance.SendMagicLabInfoImpressionEvent();

    /// <summary>A window onto the kitchen's wall.</summary>
    private static Image Card(float wallY, params ReadOnlySpan<GameObject> things)
    {
        var wall = Sliced("ui/white", InformationCard.Width, Height);
        wall.Object.Add(new GameObject("Seen").With(new MaskGroup())
            .Add(new GameObject("Opening").With(new SpriteMask { Sprite = Art.Get("ui/white"), Size = new Vector2(InformationCard.Width, Height) }))
            .Add(Picture(MagicLabLook.Scenery, InformationCard.Width).Object.At(0, wallY)).Add(things));
        return Window(wall);
    }

    private static GameObject TaskRow()
    {
        var row = Sliced("events/lab/task", 5.3f, 1.4f).With(Icon("icons/hat", 0.9f), -2)
            .With(Text("Hats to collect: 25", new TextLook(0.42f, TextLook.Plain(0x4B3A78)), 3.7f, TextAlignment.Left), 0.55f, 0.3f)
            .With(SmallProgress(3.7f, 0.7f), 0.55f, -0.26f);
        return row.Object.At(-0.75f, 0);
    }

    private static GameObject Pot()
    {
        var pot = new MagicLabCauldronView();
        pot.HideArrow();
        pot.SetMissionLambsActive(3);
        return new GameObject("Place").At(0, -1.75f).Scaled(0.52f).Add(pot.Object);
    }

    private static GameObject Bottle(float x, float y, float size, float tilt = 0)
    {
        var bottle = new MagicLabBottleView(1);
        if (tilt != 0)
            bottle.HideCap();
        var place = new GameObject("Place").At(x, y).Scaled(size).Add(bottle.Object);
        place.Transform.LocalEulerAngles = new Vector3(0, 0, tilt);
        return place;
    }

    private static GameObject Chest(int type, float x, float size) => Icon($"chests/chest-{type}", size).Object.At(x, -0.95f + size / 2);
}
