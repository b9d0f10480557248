using Engine.Hosting;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Multipliers;
using Modules.Infrastructure;
using Modules.Infrastructure.Lists;

namespace Stage.Scenes;

/// <summary>
/// The leaderboard as events use it, in all its faces. The arrow keys turn the pages: first the climb from rank 20 to 2, last the same on a
/// pop-up as large as the window.
/// </summary>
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
        PopUpTemplates.Register(nameof(Parade), () => new GameObject().With(new Parade()));
        scene.Add(new GameObject("Pages").With(new PageTurner(Pages.Length + 1, page =>
        {
            shown?.Destroy();
            desk.PopUps.ClosePopUp();
            if (page == Pages.Length)
            {
                desk.PopUps.OpenPopUp(new PopUpArguments { Name = nameof(Parade) });
                return;
            }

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

    private sealed class Parade : ScreenPopUp
    {
        private readonly LeaderboardView _ranks = LeaderboardView.Create(
            9.7f, 12.1f, Hats, new ListOptions { GrowsWithWindow = true, Fade = "events/hats/deck-fade" });

        protected override string Title => "Hat Parade";

        protected override string Scenery => "events/hats/beach";

        protected override GameObject Content()
        {
            const float Deep = 30; // deeper than any window
            var pegs = StreakRaceAreYouSureAnimationView.Create();
            pegs.SetMultipliers([1, 2, 3, 4, 5]);
            pegs.SetPivotToIndex(2);
            return new GameObject("Content").Add(
                new GameObject("Deck").At(0, 2.9f - Deep / 2).With(Kit.Sliced("events/hats/deck", 10.2f, Deep)),
                new GameObject("Ranks").At(0, -3.4f).With(_ranks), new GameObject("Pegs").At(0, 4).With(pegs));
        }

        protected override void OnShow()
        {
            Head.CountDown(Modules.Infrastructure.TimeProvider.UtcNow.AddHours(28), () => { });
            _ranks.Show(Rows(2));
            _ranks.Climb(20, 12).Forget();
        }
    }
}
