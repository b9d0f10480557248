using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Reward;
using Modules.Contexts.Home.Leaderboards;
using Modules.Contexts.Home.PermanentLeaderboard;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.WeeklyTournament;

/// <summary>The tournament is over: which place the player has, what it wins, and below it who stands around him.</summary>
internal sealed class WeeklyTournamentInResultView
{
    /// <summary>Under which failures of the claim are reported.</summary>
    internal const string ReportName = "WeeklyLeaderboardResultView";

    private const float PanelHeight = 3, PanelY = -1.36f, HeroX = -3.75f, TextX = -1.4f, ButtonX = 2.5f;
    private const float ListHeight = LeaderboardPage.ListHeight - PanelHeight;

    private readonly LeaderboardView _ranks = LeaderboardView.Create(
        LeaderboardPage.ListWidth, ListHeight, LeaderboardPage.Look, LeaderboardPage.ListOptions);
    private readonly Label _currentRankText = Text("", new TextLook(1.5f, TextLook.Headline.Style), 3);
    private readonly CounterView _coinRewardText = Amount("icons/coin", "", 0.86f, 2.7f);
    private readonly GameObject _coins = new("Prize"), _noReward = new("No prize");
    private readonly Button _claimButton;
    private RewardModel? _shownRewardModel;
    private GameObject? _petals;

    public WeeklyTournamentInResultView()
    {
        _claimButton = ButtonOf(ButtonLook.Primary with { Size = new Vector2(4.2f, 1.9f) }, "Claim", () => OnClaimButtonClicked().Forget());
        _coins.Add(
            new GameObject("Trophy").At(HeroX, 0.05f).With(Icon("icons/trophy", 1.9f)), new GameObject("Coins").At(TextX, -0.72f).With(_coinRewardText));
        _noReward.Add(
            new GameObject("Player").At(HeroX, 0.05f).With(ProfileImageView.Create(1.9f, isOwn: true)),
            new GameObject("Word").At(TextX, -0.72f).With(Text("No prize this week.", TextLook.Note, 3)));
        Object.Add(
            new GameObject("Ranks").At(0, LeaderboardPage.ListY - PanelHeight / 2).With(_ranks),
            new GameObject("Panel").At(0, PanelY).With(Sliced("ui/panel", 10.2f, PanelHeight)).Add(
                new GameObject("Rank").At(TextX, 0.45f).With(_currentRankText), _coins, _noReward,
                new GameObject("Claim").At(ButtonX, 0.05f).With(_claimButton)));
    }

    public GameObject Object { get; } = new("Result");

    private static WeeklyTournamentService Cup => ContextsContainer.Get<WeeklyTournamentService>();

    public void Show(List<LeaderboardPlayerViewModel> rows)
    {
        bool isNew = !Object.IsActive;
        Object.SetActive(true);
        _ranks.Show(rows);
        _shownRewardModel = Cup.TryGetTournamentReward(out var rewards) ? rewards[0] : null;
        _coins.SetActive(_shownRewardModel is not null);
        _noReward.SetActive(_shownRewardModel is null);
        _coinRewardText.Text = Number(_shownRewardModel?.Amount ?? 0);
        _currentRankText.Text = Cup.GetRank() is > 0 and var rank ? string.Create(CultureInfo.InvariantCulture, $"#{rank}") : "";
        _claimButton.Look().Text = _shownRewardModel is null ? "Go on" : "Claim";
        if (isNew)
            Open();
    }

    /// <summary>The player comes to see it.</summary>
    public void Open()
    {
        ContextsContainer.Get<NotificationService>().CancelWeeklyTournamentEndNotification();
        _ranks.ShowOwn();
        _petals?.Destroy();
        _petals = _shownRewardModel is null ? null : Petals();
        if (_petals is not null)
            Object.Add(_petals);
    }

    private async Task OnClaimButtonClicked()
    {
        if (ContextsContainer.Get<WeeklyTournamentStateService>().IsResultState())
        {
            try
            {
                await new ClaimWeeklyTournamentLeaderboardCommand { ShownReward = _shownRewardModel }.ExecuteAsync();
            }
            catch (Exception e)
            {
                FirebaseCrashlyticsWrapper.LogExceptionImportant(new HandledException($"{ReportName} ExecuteClaimCommand {e.Message}", ReportName));
            }

            return;
        }

        Cup.TryFetchCurrentEvent();
        SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
    }
}
