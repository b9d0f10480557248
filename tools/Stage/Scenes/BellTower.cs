using Engine.Scenes;
using Modules.Contexts.Application.Backend;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Application.Tooltips;
using Modules.Contexts.Home.BroomStreak;
using Modules.Contexts.Home.TowerWinStreak;
using Modules.Infrastructure;

namespace Stage.Scenes;

/// <summary>The Bell Tower, which no player meets: a climb, the next one, the fall, the explanation, and what stands elsewhere.</summary>
public sealed class BellTower : IStageScene
{
    private const int Wins = 8;

    public void Build(Scene scene)
    {
        var desk = new ScreenDesk(scene);
        ContextsContainer.HomeContext = desk.Context; // chests tell what they hold only at home
        desk.Context.Container.RegisterSingletonUsingInstance(desk.Root.Add(new ToolbarService()));
        var player = new PlayerService(new SaveLoad<PlayerModel>("PlayerModel"), Engine.Hosting.World.Current.Settings);
        player.Initialize();
        var data = new TowerWinStreakDataService(new SaveLoad<TowerWinStreakModel>("TowerWinStreakModel"));
        var state = new TowerWinStreakStateService(player, data, new TowerWinStreakConfigModel
        {
            IsEnabled = true,
            Steps = [.. Enumerable.Range(0, 4).Select(i => new TowerWinStreakStepConfigModel { Step = 5 * i, RewardModel = Chest(i) })],
        });
        var streak = new TowerWinStreakService(data, new TowerWinStreakRemoteService(null!, BackendEnvironmentConfig.Load()), state);
        desk.Context.Container.ResolveMono(streak);
        streak.Initialize();
        streak.TryStartNewEvent(new BroomStreakEventInfoResponse
        {
            EventId = "tower", FinishTime = new DateTimeOffset(Modules.Infrastructure.TimeProvider.UtcNow.AddHours(54)).ToUnixTimeSeconds(),
        });
        streak.MarkEventIntroduced();
        desk.Context.Container.RegisterSingletonUsingInstance(streak);
        desk.Context.Container.RegisterSingletonUsingInstance<IPopUpService>(desk.PopUps);
        PopUpTemplates.Register(nameof(TowerWinStreakPopUp), () => new GameObject().With(new TowerWinStreakPopUp(streak, desk.PopUps)));
        var elsewhere = desk.Root.Add(new GameObject("Elsewhere"));
        scene.Add(new GameObject("Pages").With(new PageTurner(5, Show)));

        void Show(int page)
        {
            desk.PopUps.CloseAllPopUps();
            if (page > 2)
            {
                ShowMore(page);
                return;
            }

            for (int i = 0; i < Wins && page < 2; i++)
                streak.TryIncreaseWinStreak();
            if (page == 2)
                streak.TryResetWinStreak();
            desk.PopUps.OpenPopUp(new TowerWinStreakPopUpArguments(page == 2 ? BroomStreakSource.TryAgain : BroomStreakSource.LobbyIcon));
        }

        void ShowMore(int page)
        {
            if (page == 3)
            {
                desk.PopUps.OpenPopUp(new PopUpArguments { Name = nameof(TowerWinStreakInfoPopup) });
                return;
            }

            for (int i = 0; i < Wins; i++)
                streak.TryIncreaseWinStreak();
            var warning = new TowerWinStreakAreYouSureContainer();
            var strip = new Strip(streak);
            var button = TowerWinStreakLobbyButton.Create();
            elsewhere.Add(
                button.Object.At(0, 6), strip.Object.At(0, 3), warning.Build(Mood.Normal).Object.At(0, -3).With(warning));
            button.Object.Get<TowerWinStreakLobbyButton>()!.PlayCollectableAndProgressAnimation();
        }
    }

    /// <summary>Without a panel that it could follow.</summary>
    private sealed class Strip(TowerWinStreakService streak) : TowerWinStreakBannerView(streak)
    {
        protected override void OnStarted() => Play();
    }

    private static RewardModel Chest(int rank) => new()
    {
        CurrencyType = CurrencyType.Chest, ChestType = rank, Rewards = [new RewardModel { CurrencyType = CurrencyType.Coin, Amount = 100 * rank }],
    };
}
