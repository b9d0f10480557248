using Engine.Scenes;
using Modules.Contexts.Application.Analytics;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.BroomStreak;

public sealed class BroomStreakInfoPopUp : InformationPopUp
{
    private const float Height = 2.5f, CatSize = 0.35f, CatY = -0.86f;

    protected override string Title => "Moon Ride";

    protected override InformationCard[] Cards =>
    [
        new(Card("low", Cloud(-3.2f, 0.6f), Cat(-0.9f), Up(), Stop("stop", 1)), "Each win lifts the cat."),
        new(Card("middle", Cloud(-3, -0.3f), Stop("checkpoint-reached", 2), Cat(0.4f)), "If you lose, she falls to the last flag."),
        new(Card("high", Picture("events/moon/stars", InformationCard.Width), Moon()), "Reach the moon for the grand chest."),
    ];

    protected override void OnShow() => EventSender.Instance.SendBroomStreakInfoImpression();

    private static Image Card(string sky, params ReadOnlySpan<GameObject> things) =>
        BroomStreakPicture.Create(sky, InformationCard.Width, Height, things);

    private static GameObject Cat(float x) => new GameObject("Place").At(x, CatY).Scaled(CatSize).With(new BroomStreakCatView(catSize: 1.4f));

    private static GameObject Up()
    {
        var arrow = Picture("icons/arrow-down", 0.6f);
        arrow.Object.Transform.LocalRotation = Rotations.AroundZ(180);
        return arrow.Object.At(0.35f, -0.1f);
    }

    private static GameObject Cloud(float x, float y) => Picture("scene/cloud", 1.5f).Object.At(x, y);

    private static GameObject Stop(string picture, int chest)
    {
        bool isFlag = picture != "stop";
        var stop = new GameObject("Place").At(2.2f, isFlag ? CatY : -0.75f).Scaled(0.55f);
        if (isFlag)
            stop.Add(Picture("events/moon/flag").Object.At(1.99f, 1.63f), Picture("events/moon/pier").Object.At(-2.45f, -0.27f));
        return stop.Add(
            Picture("events/moon/" + picture).Object.At(0, isFlag ? -0.13f : 0),
            Icon($"chests/chest-{chest}", 1.5f).Object.At(isFlag ? -0.46f : 0, isFlag ? 0.63f : 1.2f));
    }

    private static GameObject Moon() => new GameObject("Place").At(0, 0.35f).Scaled(0.62f).Add(
        Picture("events/moon/moon"), Icon("chests/chest-4", 1.9f).Object.At(0.1f, -0.5f));
}
