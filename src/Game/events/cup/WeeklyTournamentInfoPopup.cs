using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Home.Events;
using Modules.Contexts.Home.Leaderboards;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.WeeklyTournament;

public sealed class WeeklyTournamentInfoPopup(WeeklyTournamentService tournament) : InformationPopUp
{
    private const float Ground = -1.15f;

    protected override string Title => "Weekly Cup";

    protected override InformationCard[] Cards =>
    [
        new(Square(Standing(HeroCar("red", 2.3f), -1.4f), Place(1, 0, Icon("icons/star", 1.3f)), Place(2.4f, 0, Text("+1", Plus))), "Each win counts."),
        new(Square([.. Podium()]), "Climb while the clock runs."),
        new(Square(Place(0, -0.1f, Icon("icons/trophy", 2.1f)), Place(-2.3f, -0.4f, Icon("icons/coin", 1.1f)), Place(2.3f, -0.4f, Icon("icons/coin", 1.1f))),
            "The first three win coins."),
    ];

    private static TextLook Plus => new(1, TextLook.Outlined(0xC6F99A, 0x0B5547));

    protected override void OnShow() => tournament.MarkWeeklyIntroduced();

    private static Image Square(params ReadOnlySpan<GameObject> things) =>
        SceneryWindow.Create("posters/square", new Vector2(InformationCard.Width, 2.6f), 0.6f, things);

    private static GameObject Place(float x, float y, UIElement thing) => new GameObject("Place").At(x, y).With(thing);

    private static GameObject Standing(UIElement thing, float x) => Place(x, Ground + thing.Size.Y / 2, thing);

    private static IEnumerable<GameObject> Podium()
    {
        const float Scale = 0.5f;
        yield return Place(0, -0.75f, Picture("scene/podium", 9.6f * Scale));
        foreach (var (player, top) in ((string, Vector2)[])
                 [("player-racer", LeaderboardPodium.Second), ("player-captain", LeaderboardPodium.First), ("player-driver", LeaderboardPodium.Third)])
            yield return Place(top.X * Scale, -0.75f + top.Y * Scale + 0.35f, Portrait(player, 0.9f));
    }
}
