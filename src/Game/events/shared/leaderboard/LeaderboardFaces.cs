using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>Says why a list is empty.</summary>
internal sealed class LeaderboardFaces(LeaderboardLook look)
{
    private const float WheelAfter = 0.3f;

    /// <summary>Lies on a dark list or on a sunny square.</summary>
    private static readonly TextLook Saying = TextLook.OnDusk with { Style = TextLook.Outlined(0xFFF6E2, 0x43316F) };

    private LeaderboardFace? _shown;

    public GameObject Object { get; } = new("Faces");

    public void Show(LeaderboardFace? face)
    {
        if (_shown == face)
            return;
        _shown = face;
        foreach (var old in Object.Children.ToArray())
            old.Destroy();
        if (face is { } now)
            Object.Add(Make(now));
    }

    private UIElement Make(LeaderboardFace face) => face switch
    {
        LeaderboardFace.Loading => Late(Wheel()),
        LeaderboardFace.NoConnection => Column(Picture("icons/offline", 2.5f), Text("No connection", Saying), AgainButton()),
        _ => Column(HeroCar("yellow", 3.4f, isAsleep: true), Text(look.Nobody, Saying), AgainButton()),
    };

    private Button? AgainButton() => look.TryAgain is { } again ? OfferButton("Try again", again) : null;

    /// <summary>What comes soon needs no wheel.</summary>
    private static Image Late(Image wheel)
    {
        wheel.SpriteRenderer.Alpha = 0;
        wheel.SpriteRenderer.FadeTo(1, 0.2f).After(WheelAfter);
        return wheel;
    }
}
