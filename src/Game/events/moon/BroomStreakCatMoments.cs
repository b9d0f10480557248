using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.BroomStreak;

/// <summary>
/// The cat without her car, and what she does in it. The roof hides her arms until she lifts them. Each moment moves all of her, so any can
/// follow any other.
/// </summary>
internal static class BroomStreakCatMoments
{
    public const string Idle = "skylift_idle", FallStart = "skylift_fall2", Landing = "skylift_fall", Warning = "skylift_fall3", Banner = "skylift_banner2";

    private const float Size = 0.86f, Shoulder = 0.3f, Neck = 0.2f, Chin = 0.3f;

    /// <summary>Of both arms, in degrees from upright.</summary>
    private const float Hanging = 165, Waving = 55, Up = 25, OverEyes = -17;

    private static readonly Clip[] Clips =
    [
        Moment(Idle, 0, [(0, 0)], [(0, 0)], [(0, Hanging)], (0, "calm")),

        // The balloon swells for half a second. The burst throws her up, and then she falls after her car.
        Moment(FallStart, 2.3f,
            lift: [(0, 0), (0.3f, 0.04f), (0.48f, -0.1f), (0.62f, 0.26f), (0.9f, 0.2f), (1.3f, 0.26f), (2.3f, 0.24f)],
            nod: [(0, 0), (0.15f, -9), (0.26f, -6), (0.34f, -10), (0.42f, -6), (0.5f, 0), (0.8f, 5), (1.1f, -5), (1.4f, 5), (1.7f, -5), (2.3f, 0)],
            arms:
            [
                (0, Hanging), (0.48f, Hanging), (0.6f, Up), (0.75f, Waving), (0.9f, Up), (1.05f, Waving), (1.2f, Up), (1.35f, Waving), (1.5f, Up),
                (1.65f, Waving), (1.8f, Up),
            ],
            (0, "up"), (0.5f, "scared")),

        // Dizzy until the new balloon is there.
        Moment(Landing, 2.4f,
            lift: [(0, 0.24f), (0.1f, -0.16f), (0.3f, 0.06f), (0.45f, 0), (1.4f, 0), (1.5f, -0.06f), (1.7f, 0.14f), (1.95f, 0)],
            nod: [(0, 0), (0.25f, 13), (0.5f, -13), (0.75f, 11), (0.95f, -9), (1.03f, 9), (1.11f, -9), (1.19f, 9), (1.27f, -9), (1.4f, 0)],
            arms: [(0, Up), (0.15f, Hanging), (1.45f, Hanging), (1.65f, Up), (1.8f, Waving), (1.95f, Up), (2.2f, Hanging)],
            (0, "dizzy"), (0.95f, "shut"), (1.4f, "cheer"), (2.2f, "calm")),

        // She looks down on both sides, then up, and can't look at all.
        Moment(Warning, 2.8f,
            lift: [(0, 0), (0.7f, 0), (1.18f, -0.08f), (1.3f, 0.2f), (1.5f, 0.1f)],
            nod: [(0, 0), (0.2f, 14), (0.34f, 14), (0.54f, -14), (0.68f, -14), (0.85f, 0), (1.5f, 0), (1.6f, 4), (1.7f, -4), (1.8f, 4), (1.9f, 0)],
            arms: [(0, Hanging), (1.16f, Hanging), (1.3f, Up), (1.4f, Up), (1.55f, OverEyes)],
            (0, "calm"), (0.75f, "up"), (1.2f, "scared"), (1.5f, "shut")),

        Moment(Banner, 1.7f,
            lift: [(0, 0), (0.15f, -0.08f), (0.35f, 0.22f), (0.6f, 0.1f), (0.8f, 0.24f), (1.05f, 0.1f), (1.25f, 0.2f), (1.5f, 0)],
            nod: [(0, 0), (0.35f, 9), (0.8f, -9), (1.25f, 7), (1.6f, 0)],
            arms: [(0, Hanging), (0.15f, Hanging), (0.35f, Up), (0.58f, Waving), (0.8f, Up), (1.02f, Waving), (1.25f, Up), (1.55f, Hanging)],
            (0, "calm"), (0.15f, "cheer"), (1.55f, "calm")),
    ];

    /// <summary>Her place is the middle of the roof.</summary>
    public static ClipPlayer CreateCat()
    {
        var face = Kit.Picture("events/moon/cat/calm");
        var animator = new ClipPlayer(Clips);
        animator.Reached += name => face.Sprite = Art.Get("events/moon/cat/" + name);
        var body = new GameObject("Body").With(Kit.Picture("events/moon/cat/body")).Add(
            new GameObject("Head").At(0, Neck).Add(face.Object.At(0, Chin)),
            new GameObject("Left arm").At(-Shoulder, 0).With(Kit.Picture("events/moon/cat/arm")),
            new GameObject("Right arm").At(Shoulder, 0).With(Kit.Picture("events/moon/cat/arm")));
        new GameObject("Cat").With(animator).Add(new GameObject("All of her").Scaled(Size).Add(body));
        animator.Play(Idle);
        return animator;
    }

    private static Clip Moment(
        string name, float seconds, (float At, float Up)[] lift, (float At, float Degrees)[] nod, (float At, float Degrees)[] arms,
        params ReadOnlySpan<(float At, string Name)> faces)
    {
        var moment = new Clip(name, seconds)
            .Part("Body", ClipValue.Y, Curve.Smooth(lift))
            .Part("Head", ClipValue.Turn, Curve.Smooth(nod))
            .Part("Left arm", ClipValue.Turn, Curve.Smooth(arms))
            .Part("Right arm", ClipValue.Turn, Curve.Smooth([.. arms.Select(arm => (arm.At, -arm.Degrees))]));
        foreach (var (at, face) in faces)
            moment.At(at, face);
        return moment;
    }
}
