using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.KeyBlaze;

public sealed class KeyBlazeInfoPopUp(KeyBlazeService lane) : InformationPopUp
{
    protected override string Title => "Key Lane";

    protected override InformationCard[] Cards =>
    [
        new(Steps().With(Icon("events/keys/key", 1.9f), -0.9f).With(Text("+1", new TextLook(1.15f, TextLook.Outlined(0xC6F99A, 0x0B5547))), 1.1f, -0.1f),
            "Each win brings a key."),
        new(Steps().With(Multipliers()), "Wins in a row bring more."),
        new(Steps().With(Door("door-open").With(Icon("icons/check", 0.9f), 0.1f, -0.2f), -2.2f).With(Door("door-now")).With(Door("door"), 2.2f),
            "Keys open doors with gifts."),
    ];

    protected override void OnShow() => EventSender.Instance.SendKeyBlazeInfoImpressionEvent();

    private static BasicUIElement Steps() => LanePicture.Create(InformationCard.Width, 2.6f);

    private static Image Door(string name) => Picture("events/keys/" + name, 1.6f);

    private KeyBlazeAreYouSureAnimationView Multipliers()
    {
        var rail = KeyBlazeAreYouSureAnimationView.Create(7);
        rail.SetMultipliers(lane.GetStreakMultipliers());
        rail.SetPivotToIndex(2);
        return rail;
    }
}
