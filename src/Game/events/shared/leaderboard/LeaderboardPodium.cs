using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>The first three in front of a list. They stand in the list, too.</summary>
public sealed class LeaderboardPodium : UIElement
{
    /// <summary>Where the first, the second and the third stand: the middle of each step's upper edge in the picture.</summary>
    public static readonly Vector2 First = new(0, 1.76f), Second = new(-3.06f, 0.92f), Third = new(3.06f, 0.52f);

    internal const float Foot = -1.86f;

    private readonly Image _steps = Picture("scene/podium");
    private readonly LeaderboardDegreeElementView[] _degrees;

    private LeaderboardPodium(string scoreText, bool hasCoins) => _degrees =
    [
        new(scoreText, hasCoins, First, 2.2f, 0x9C3F12),
        new(scoreText, hasCoins, Second, 1.8f, 0x5D4A8C),
        new(scoreText, hasCoins, Third, 1.8f, 0x7E2B3C),
    ];

    public override Vector2 Size => _steps.Size;

    /// <param name="scoreText">With the score in it: <c>"Level : {0}"</c>.</param>
    public static LeaderboardPodium Create(string scoreText, bool hasCoins = false)
    {
        var podium = new LeaderboardPodium(scoreText, hasCoins);
        new GameObject("Podium").With(podium).Add(podium._steps);
        podium.Object.Add([.. podium._degrees.Select(degree => degree.Object)]);
        podium.Show([]);
        return podium;
    }

    /// <summary>Places beyond the end of a short list stay empty.</summary>
    public void Show(IReadOnlyList<LeaderboardPlayerViewModel> rows)
    {
        for (int i = 0; i < _degrees.Length; i++)
        {
            _degrees[i].Object.SetActive(i < rows.Count);
            if (i < rows.Count)
                _degrees[i].SetModel(rows[i]);
        }
    }
}
