using Engine.Scenes;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>What stands below the tabs while one of them is chosen. It is made when it is first chosen.</summary>
public abstract class LeaderboardTab : Component
{
    /// <summary>The player goes to it, or comes back to the page.</summary>
    public virtual void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);
}
