using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Contexts.Home.CanyonRoad.CanyonRoadPicture;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadInfoPopUp : InformationPopUp
{
    private static readonly Vector2 Window = new(InformationCard.Width, 2.6f);

    protected override string Title => "Rock Hop";

    protected override InformationCard[] Cards =>
    [
        new(Create(Window, Sea, Rock("turquoise", -1.9f, -0.75f), Rock("yellow", 1.8f, -0.2f), Dots(new(-1.6f, -0.1f), new(1.7f, 0.25f), 0.65f),
            Player("", 0.05f, 0.25f, 1).Object), "Win on the first try and hop on."),
        new(Create(Window, Sea, Rock("pink", -1.9f, -0.6f), Player("4", 0.4f, 0, 0.95f).Object, Wet("8", 2.2f, -1.05f)), "Lose, and you get wet."),
        new(Create(Window, Horizon, Gate(0, -0.65f, 0.8f, rock: 1.8f, isOpen: true), Player("", -1.5f, -1.1f, 1).Object,
            Player("6", 1.2f, -1.05f).Object, Player("3", 1.95f, -1.1f).Object), "All who reach the gate share."),
    ];

    protected override void OnShow() => EventSender.Instance.SendCanyonRoadInfoImpression();

    private static GameObject Wet(string picture, float x, float y)
    {
        var player = Player(picture, x, y, 0.95f);
        player.Float();
        return player.Object;
    }
}
