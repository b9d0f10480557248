using Engine.Scenes;

namespace Modules.Contexts.Home.StreakTournament;

/// <summary>Something for each step of a streak, of which only the present one is shown.</summary>
public sealed class StreakLeaderboardTireView(params GameObject[] steps) : Component
{
    /// <param name="streakCount">From 1; none is shown for a step that there isn't.</param>
    public void ShowAllBottles(int streakCount)
    {
        for (int i = 0; i < steps.Length; i++)
            steps[i].SetActive(i + 1 == streakCount);
    }
}
