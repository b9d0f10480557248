using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Modules.Contexts.Home.Leaderboards;

/// <summary>
/// The list of all leaderboards, with the player's own row always in sight.
/// <code>
/// _ranks = LeaderboardView.Create(10.2f, 12, new() { ScoreIcon = "icons/hat", TryAgain = hats.SendGetLeaderboardRequest });
/// _ranks.Show(hats.GetLeaderboard(), LeaderboardFace.NoConnection);
/// if (hats.IsRankUp())
///     await _ranks.Climb(lastSeenRank, lastSeenHats);
/// </code>
/// </summary>
public sealed class LeaderboardView : UIElement
{
    private readonly ListView<LeaderboardPlayerViewModel> _list;
    private readonly LeaderboardFaces _faces;
    private readonly StreakLeaderboardSwipeController _climbs;
    private IReadOnlyList<LeaderboardPlayerViewModel> _rows = [];
    private LeaderboardFace _whenEmpty;

    private LeaderboardView(float width, float height, LeaderboardLook look, ListOptions? options)
    {
        _list = Kit.List(width, height, () => StreakTournamentLeaderboardUserView.Create(look), options);
        _faces = new LeaderboardFaces(look);
        _climbs = new StreakLeaderboardSwipeController(_list);
    }

    public override Vector2 Size => _list.Size;

    /// <summary>How many rows there are.</summary>
    public int Count => _rows.Count;

    /// <summary>What arrives meanwhile is shown afterwards.</summary>
    public bool IsClimbing { get; private set; }

    /// <param name="options">See <see cref="ListOptions"/>: a tray, a height that follows the window's.</param>
    public static LeaderboardView Create(float width, float height, LeaderboardLook look, ListOptions? options = null)
    {
        var view = new LeaderboardView(width, height, look, options);
        new GameObject("Leaderboard").With(view).Add(view._list);
        view._list.Object.Add(view._faces.Object); // it follows when the list grows with the window
        return view;
    }

    /// <summary>Shows these rows in place of those before, without moving the list. Without rows a face says why.</summary>
    public void Show(IReadOnlyList<LeaderboardPlayerViewModel> rows, LeaderboardFace whenEmpty = LeaderboardFace.Nobody)
    {
        (_rows, _whenEmpty) = (rows, whenEmpty);
        if (!IsClimbing)
            Show();
    }

    /// <summary>Brings the player's own row into the middle: when a page comes in sight, not whenever an answer arrives.</summary>
    public void ShowOwn()
    {
        if (OwnRow is { } own)
            _list.MoveTo(own);
    }

    /// <summary>
    /// The own row flies from where it was last seen to where it is now. Nothing can be touched meanwhile. It ends however the screen ends,
    /// and at once if there is no way up.
    /// </summary>
    public async Task Climb(int previousRank, int previousScore)
    {
        if (IsClimbing)
            return;
        IsClimbing = true;
        bool hasClimbed = false;
        try
        {
            hasClimbed = await _climbs.StartRankUpAnimationCall(_rows, previousRank, previousScore);
        }
        finally
        {
            IsClimbing = false;
            if (!IsDestroyed)
                Show();
        }

        if (hasClimbed && !IsDestroyed && OwnRow is { } own)
            _climbs.Celebrate(own);
    }

    protected override void OnCreated() => SignalBus.Get<ProfileSpritesCachedSignal>().Subscribe(ShowPhotos);

    private int? OwnRow => _list.IndexOf(row => row.IsMe) is var own and >= 0 ? own : null;

    private void ShowPhotos()
    {
        if (!IsClimbing)
            _list.Refresh();
    }

    private void Show()
    {
        _list.Fill(_rows);
        if (OwnRow is { } own)
            _list.Pin(own);
        _faces.Show(_rows.Count > 0 ? null : _whenEmpty);
    }
}
