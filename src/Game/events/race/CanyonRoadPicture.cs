using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>Small scenes of the race, for cards and panels.</summary>
internal static class CanyonRoadPicture
{
    /// <summary>Where the water is calm, and where the sun sets.</summary>
    public const float Sea = -3.2f, Horizon = 1.7f;

    public static Image Create(Vector2 size, float middle, params ReadOnlySpan<GameObject> things) =>
        Window("events/race/cove", size, middle, things);

    /// <summary>A rock whose cushion is here.</summary>
    public static GameObject Rock(string cushion, float x, float y, float scale = 0.7f) => new GameObject("Rock").At(x, y).Scaled(scale).Add(
        new CanyonRoadStone(5).Object.At(0, 0.38f), Picture("events/race/cushion-" + cushion).Object.At(0, -0.12f));

    /// <summary>The rock with the gate, and what waits below it.</summary>
    /// <param name="rock">So many times larger, where winners sit beside the gate.</param>
    public static GameObject Gate(float x, float y, float scale, float rock = 1, bool isOpen = false) => new GameObject("Gate").At(x, y).Scaled(scale).Add(
        new CanyonRoadStone(5).Object.At(0, 0.38f * rock).Scaled(rock),
        Picture("events/race/gate", 2.7f).Object.At(0, 1.24f),
        Icon(isOpen ? "chests/chest-4-open" : "chests/chest-4", 1.3f).Object.At(0, 0.3f));

    /// <summary>Somebody of the crowd, or the player himself.</summary>
    public static CanyonRoadUserView Player(string picture, float x, float y, float width = 0.9f)
    {
        var view = new CanyonRoadUserView(
            picture.Length == 0 ? CanyonRoadLeaderboardPlayerViewModel.Own : new CanyonRoadLeaderboardPlayerViewModel(picture, picture, "", false), width);
        view.Object.At(x, y);
        return view;
    }

    /// <summary>The way of a hop.</summary>
    public static GameObject Dots(Vector2 from, Vector2 to, float height)
    {
        const int Count = 9;
        var dots = new GameObject("Dots");
        for (int i = 0; i < Count; i++)
        {
            float way = i / (Count - 1f);
            var place = Vector2.Lerp(from, to, way) + new Vector2(0, 4 * height * way * (1 - way));
            var dot = Icon("ui/white", 0.13f);
            dot.SpriteRenderer.Alpha = 0.75f;
            dot.Transform.LocalEulerAngles = new Vector3(0, 0, 45);
            dots.Add(dot.Object.At(place.X, place.Y));
        }

        return dots;
    }
}
