/*
 * Explains the tournament on three cards, each a beach picture with a line of text: hats for a
 * win, more for wins in a row, coins for the best. Cards puts the pictures together from small
 * helpers that return objects already in place. Only the middle card depends on the configuration,
 * whose multipliers are read when Cards is evaluated.
 */
using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.StreakTournament;

public sealed class StreakTournamentInfoPopup(StreakTournamentConfigService config) : InformationPopUp
{
    private const float Huts = 4.5f, Boards = -0.6f;

    private static readonly Vector2 Window = new(InformationCard.Width, 2.6f);

    protected override string Title => "Hat Parade";

    protected override InformationCard[] Cards =>
    [
        new(BeachPicture.Create(Window, Huts, HatAt(-1.6f, -0.6f, 1.35f), HatAt(0.1f, -0.2f, 1.35f), HatAt(1.7f, -0.6f, 1.35f), PlusAt(3.1f, 0.1f)),
            "Each win brings hats."),
        new(BeachPicture.Create(Window, Boards, [.. Streak()]), "Wins in a row bring more."),
        new(BeachPicture.Create(Window, Huts, [.. Podium()]), "The most hats win coins."),
    ];

    protected override void OnShow() => EventSender.Instance.SendStreakInfoImpressionEvent();

    private static GameObject HatAt(float x, float y, float size) => new GameObject("Hat").At(x, y).With(Icon("events/hats/hat", size));

    private static GameObject PlusAt(float x, float y) => new GameObject("Plus").At(x, y).With(Text("+3", HatsFlight.PlusLook));

    /// <summary>The first three multipliers, each below a larger hat.</summary>
    private IEnumerable<GameObject> Streak()
    {
        var multipliers = config.GetTournamentMultipliers().ToArray();
        // Shows three of the five multipliers. x runs through -2.4, 0 and 2.4 while the hats grow
        // from 1.1 to 1.35 and 1.6, and the third figure has a colour of its own.
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * 2.4f;
            yield return HatAt(x, 0.15f + i * 0.12f, 1.1f + i * 0.25f);
            yield return new GameObject("Multiplier").At(x, -0.75f).With(Text(
                string.Create(CultureInfo.InvariantCulture, $"x{multipliers[i]}"),
                new TextLook(0.72f, TextLook.Outlined(i == 2 ? 0xFFE56A : 0xFFFFFF, 0x0A4F63))));
        }
    }

    private static IEnumerable<GameObject> Podium()
    {
        (float X, float Height, string Plate, int Rank)[] places = [(-2.1f, 0.95f, "ui/row", 2), (2.1f, 0.78f, "ui/row", 3), (0, 1.25f, "ui/row-own", 1)];
        foreach (var (x, height, plate, rank) in places)
        {
            // Heights are measured from -1.4: first place has its top at -0.15, third at -0.62.
            // The plates are equally tall, so their lower edges differ too, and lie at -1.65 or
            // below.
            float top = -1.4f + height;
            yield return new GameObject("Place").At(x, top - 0.7f).With(Sliced(plate, 2.1f, 1.6f));
            yield return HatAt(x, top + 0.42f, 1);
            yield return new GameObject("Medal").At(x, top - 0.32f).With(Icon($"icons/medal-{rank}", 0.5f));
        }
    }
}
