using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Stage.Scenes;

/// <summary>The leaderboard as events use it, in all its faces. The arrow keys turn the pages: first the climb from rank 20 to 2.</summary>
public sealed class Leaderboard : IStageScene
{
    private const int Players = 50;

    private static readonly LeaderboardLook Hats = new() { ScoreIcon = "icons/hat", TryAgain = () => { } };
    private static readonly LeaderboardLook Levels = new() { HasCoins = false };
    private static readonly RankPrizes Prizes = new(500, 300, 150, 50, 10);

    private static readonly Action<LeaderboardView>[] Pages =
    [
        board => { board.Show(Rows(2)); board.Climb(20, 12).Forget(); },
        board => { board.Show(Rows(1)); board.Climb(4, 40).Forget(); },
        board => board.Show(Rows(20)),
        board => { board.Show(Rows(20)); board.ShowOwn(); },
        board => board.Show([], LeaderboardFace.Loading),
        board => board.Show([], LeaderboardFace.NoConnection),
        board => board.Show([]),
        board => board.Show(Rows(2)),
        board => board.Show(Rows(1200, 1500)),
    ];

    public void Build(Scene scene)
    {
        var desk = new ScreenDesk(scene);
        var player = new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), World.Current.Settings);
        player.Initialize();
        var pictures = new ProfileSpriteService(new ProfileSpriteConfig(), player);
        var photos = new ProfileSpriteCacheService(pictures);
        photos.Initialize();
        desk.Context.Container.RegisterSingletonUsingInstance(pictures);
        desk.Context.Container.RegisterSingletonUsingInstance(photos);
        GameObject? shown = null;
        scene.Add(new GameObject("Pages").With(new PageTurner(Pages.Length, page =>
        {
            shown?.Destroy();
            bool hasPodium = page >= Pages.Length - 2, hasLevels = page == Pages.Length - 1;
            var board = LeaderboardView.Create(9.7f, hasPodium ? 9 : 13, hasLevels ? Levels : Hats, new ListOptions { HasTray = true, GrowsWithWindow = true });
            shown = new GameObject("Page").Add(new GameObject("List").At(0, hasPodium ? -3.2f : 0).With(board));
            desk.Root.Add(shown);
            desk.Root.Get<OrthoUIRoot>()!.Refit();
            Pages[page](board);
            if (!hasPodium)
                return;
            var podium = LeaderboardPodium.Create(hasLevels ? "Level : {0}" : "Score : {0}", hasCoins: !hasLevels);
            podium.Show(Rows(2));
            shown.Add(podium.Object.At(0, 3.2f));
            podium.Object.SetSiblingIndex(0);
        })));
    }

    /// <param name="own">The player's rank.</param>
    private static List<LeaderboardPlayerViewModel> Rows(int own, int players = Players) => [.. Enumerable.Range(1, players).Select(rank =>
    {
        var other = Cast.All[rank % Cast.All.Count];
        return new LeaderboardPlayerViewModel
        {
            Rank = rank, UserName = rank == own ? "You" : other.Name, Score = players + 3 - rank, IsMe = rank == own,
            CoinReward = Prizes.Of(rank), UserId = other.PublicId, PictureId = other.Picture,
        };
    })];
}
