using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Home.Events;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.TowerWinStreak;

public sealed class TowerWinStreakInfoPopup : InformationPopUp
{
    private const float Houses = -6, Wall = -1, Bell = 5.6f;

    protected override string Title => "Bell Tower";

    protected override InformationCard[] Cards =>
    [
        new(Tower(Wall, Cat(-0.4f, 0), Icon("chests/chest-1", 1.2f).Object.At(2.9f, 0.35f), Picture("events/tower/ledge", 2).Object.At(2.9f, -0.3f)),
            "Each win lifts the cat."),
        new(Tower(Houses, Cat(0, -0.1f)), "A loss drops her to the ground."),
        new(Tower(Bell), "The bell hangs at the top."),
    ];

    private static Image Tower(float middle, params ReadOnlySpan<GameObject> things) =>
        SceneryWindow.Create("events/tower/tower", new Vector2(InformationCard.Width, 2.5f), middle, things);

    private static GameObject Cat(float x, float y) => Icon("icons/cat-on-broom", 2).Object.At(x, y);
}
