using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.Lobby;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Game.Tests.Events;

/// <summary>What a player sees of the regatta: a button at home, a page with ranks and prize, and a strip below the panel of a won level.</summary>
internal static class RegattaScreens
{
    public static void Install(GameFeatures game)
    {
        Regattas.Install(game);
        // Those of the game itself are found without being told.
        PopUpTemplates.Register(nameof(RegattaPopup), () => new GameObject()
            .With(new RegattaPopup(ContextsContainer.Get<RegattaService>(), ContextsContainer.Get<RegattaStateService>())));
        game.LevelEndStrips.Add(0, isWon => isWon ? new RegattaStrip() : null);
        game.AtHome.Add(home => home.LobbyButtons.AddLeft(0, RegattaButton.Create()));
    }
}

internal sealed class RegattaButton(LobbyButton button) : Component
{
    public static LobbyButton Create()
    {
        var button = new LobbyButton("Regatta", Icon("icons/trophy", 1.3f), () =>
            SignalBus.Get<OpenPopUpSignal>().Invoke(new() { Name = nameof(RegattaPopup) }));
        button.Object.Add(new RegattaButton(button));
        return button;
    }

    protected override void OnCreated() => SignalBus.Get<RegattaStateChangedSignal>().Subscribe(UpdateState);

    protected override void OnEnabled() => UpdateState();

    private void UpdateState()
    {
        button.Open();
        button.CountDown(ContextsContainer.Get<RegattaService>().GetEndDate(), ContextsContainer.Get<RegattaStateService>().UpdateState);
    }
}

internal sealed class RegattaPopup(RegattaService regatta, RegattaStateService state) : ScreenPopUp
{
    private readonly LeaderboardView _ranks = LeaderboardView.Create(9.7f, 10, new LeaderboardLook { ScoreIcon = "icons/star" });

    protected override string Title => "Regatta";

    protected override string Scenery => "events/hats/beach";

    protected override GameObject Content() => new GameObject("Content").Add(
        _ranks.Object, new GameObject("Claim").At(0, -7.5f).With(state.GetState() == RegattaState.Result ? MainButton("Continue", Claim) : Room(1, 1)));

    protected override void OnShow()
    {
        if (state.GetState() == RegattaState.InProgress)
            Head.CountDown(regatta.GetEndDate(), Close);
        _ranks.Show([.. Cast.All.Take(9).Select((other, index) => new LeaderboardPlayerViewModel { Rank = index + 2, UserName = other.Name, Score = 9 - index })
            .Prepend(new() { Rank = 1, UserName = "You", IsMe = true, Score = 12, CoinReward = Regattas.Prize })]);
    }

    private void Claim()
    {
        Close();
        CommandExecutor.QueueCommand(new ClaimRegattaCommand { ShownReward = new RewardModel { CurrencyType = CurrencyType.Coin, Amount = Regattas.Prize } });
    }
}

internal sealed class ClaimRegattaCommand : ClaimLeaderboardCommand
{
    protected override CurrencyEarnReason PaidFor => CurrencyEarnReason.WeeklyTournament;

    protected override EarnReason ShownFor => EarnReason.WeeklyTournament;

    protected override Task<bool> Claim() => ContextsContainer.Get<RegattaService>().ClaimPrize();
}

internal sealed class RegattaStrip : LevelEndStrip
{
    private readonly Label _news = Text("A win");

    public RegattaStrip() => ListRow(_news).Object.Add(this);

    public override Vector2 Size => new(9, 1.4f);

    protected override void Play() => _news.Text = "One more star";
}
