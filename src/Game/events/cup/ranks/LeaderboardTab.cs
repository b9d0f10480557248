using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Home.Leaderboards;

namespace Modules.Contexts.Home.PermanentLeaderboard;

/// <summary>
/// What stands below the tabs while one of them is chosen. It is made when it is first chosen. While there is nothing to show it says why,
/// and asks again.
/// </summary>
public abstract class LeaderboardTab : Component
{
    private readonly LeaderboardFaces _faces;
    private bool _isAsking;

    protected LeaderboardTab() => _faces = new LeaderboardFaces(new LeaderboardLook { TryAgain = () => Ask().Forget() });

    /// <summary>Whatever there is to show.</summary>
    protected GameObject Content { get; } = new("Content");

    /// <summary>The player goes to it, or comes back to the page.</summary>
    public void Show()
    {
        Object.SetActive(true);
        Open();
        AskIfEmpty();
    }

    public void Hide() => Object.SetActive(false);

    protected abstract void Open();

    /// <summary>Shows what is known now.</summary>
    /// <returns>False: nothing is.</returns>
    protected abstract bool TryUpdate();

    protected abstract Task Fetch();

    protected GameObject Build(string name, GameObject background) => new GameObject(name).With(this).Add(background, Content, _faces.Object);

    protected void UpdateView()
    {
        bool hasContent = TryUpdate();
        Content.SetActive(hasContent);
        _faces.Show(hasContent ? null : _isAsking ? LeaderboardFace.Loading : LeaderboardFace.NoConnection);
    }

    protected void AskIfEmpty()
    {
        if (!Content.IsActive)
            Ask().Forget();
    }

    private async Task Ask()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        UpdateView();
        await Fetch();
        _isAsking = false;
        if (!IsDestroyed)
            Open();
    }
}
