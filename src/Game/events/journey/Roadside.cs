using Engine.Scenes;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Journey;

/// <summary>What grows and stands on the grass above a card, never the same twice in a row.</summary>
internal sealed class Roadside : Component
{
    private static readonly (string Picture, float X, float Y, float Width)[][] Corners =
    [
        [("board/tree", 1.7f, 0.05f, 1.5f), ("board/parasol", 3, 0.12f, 1.35f), ("board/lavender", 4.1f, -0.25f, 0.8f), ("board/lavender", 4.75f, 0.1f, 0.9f)],
        [("board/lavender", 1.6f, -0.2f, 0.8f), ("board/tree", 4.4f, 0.1f, 1.5f), ("board/blossom", 3.1f, 0.3f, 0.42f), ("board/blossom", 2.6f, -0.3f, 0.34f)],
        [("board/parasol", 4.2f, 0, 1.45f), ("board/lavender", 2.9f, 0.2f, 0.9f), ("board/lavender", 2.2f, -0.2f, 0.75f)],
    ];

    private GameObject[] _corners = [];

    public static Roadside Create(float y)
    {
        var roadside = new Roadside
        {
            _corners = Array.ConvertAll(Corners, things =>
            {
                var corner = new GameObject("Corner");
                foreach (var (picture, x, height, width) in things)
                    corner.Add(Picture(picture, width).Object.At(x, height));
                return corner;
            }),
        };
        new GameObject("Roadside").At(0, y).With(roadside).Add(roadside._corners);
        return roadside;
    }

    /// <param name="place">Any number that differs from that of the next card.</param>
    public void Show(int place)
    {
        for (int i = 0; i < _corners.Length; i++)
            _corners[i].SetActive(i == place % _corners.Length);
    }
}
