using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Scenes;
using Engine.Time;
using Modules.Contexts.Application.Analytics;
using Modules.Contexts.Application.Notification;
using Modules.Contexts.Application.Sound;
using Modules.Infrastructure;
using static Modules.Contexts.Home.CanyonRoad.CanyonRoadPicture;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.CanyonRoad;

public sealed class CanyonRoadJoinPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public CanyonRoadJoinPopUpArguments(CanyonRoadImpressionSource source) => (Name, ImpressionSource) = (nameof(CanyonRoadJoinPopUp), source);

    public CanyonRoadImpressionSource ImpressionSource { get; }
}

/// <summary>Offers the next race, or says when it begins. It turns from the one to the other by itself.</summary>
public sealed class CanyonRoadJoinPopUp(CanyonRoadService race, NotificationService notifications) : PopUp
{
    private readonly GameObject _place = new("Offer");
    private bool _canJoin;

    private CanyonRoadImpressionSource Source => (Arguments as CanyonRoadJoinPopUpArguments)?.ImpressionSource ?? CanyonRoadImpressionSource.EventJoin;

    protected override UIElement Build()
    {
        var panel = _place.Add(new Changing());
        panel.Content = BuildPanel();
        return panel;
    }

    protected override void OnShow()
    {
        SignalBus.Get<CanyonRoadEventStateChangedSignal>().Subscribe(Refresh);
        if (Source != CanyonRoadImpressionSource.LobbyIcon)
            Chime();
        BeSeen();
    }

    protected override void OnHide() => SignalBus.Get<CanyonRoadEventStateChangedSignal>().Unsubscribe(Refresh);

    /// <summary>Whoever sees the offer isn't reminded of it any more.</summary>
    private void BeSeen()
    {
        if (_canJoin)
            notifications.CancelCanyonRoadStartedAfterLoseNotification();
        Report();
    }

    private void Report()
    {
        if (_canJoin)
            EventSender.Instance.SendCanyonRoadJoinImpression(Source);
        else
            EventSender.Instance.SendCanyonRoadWaitImpression();
    }

    private PanelView BuildPanel()
    {
        _canJoin = race.StateService.CanJoinTournament();
        return _canJoin ? Offer() : Wait();
    }

    private PanelView Offer()
    {
        var picture = Create(new Vector2(ContentWidth, 5), Sea + 1.4f, Gate(0, -1, 0.92f),
            Rock("yellow", -2.9f, -1.75f), Rock("turquoise", 2.9f, -1.75f),
            Player("3", -3.3f, -1.55f).Object, Player("7", -2.5f, -1.6f).Object, Player("8", 2.5f, -1.6f).Object, Player("5", 3.3f, -1.55f).Object);
        picture.With(Amount("icons/coin/plain", Number(race.StateService.GetConfig().RewardsAsCoin), 0.9f), 0, -2.4f);
        var panel = Panel("Rock Hop", picture, Text("100 players, ten rocks."), Note("Whoever stays dry shares the coins."),
            MainButton("Join", () => Join().Forget()))
            .WithClose(Close);
        return race.GetNextTournamentEndTime() > TimeProvider.UtcNow ? panel.WithTimer(Clock(race.GetNextTournamentEndTime(), 0.72f)) : panel;
    }

    private PanelView Wait()
    {
        var sleepy = Player("0", 0, -0.65f, 1.1f);
        var picture = Create(new Vector2(ContentWidth, 4.6f), Sea + 2.4f, Picture("events/race/start", 7.6f).Object.At(0, -1),
            Cushion("turquoise", -2), Cushion("yellow", 0), Cushion("pink", 2),
            Player("3", -2, -0.7f).Object, sleepy.Object, Player("8", 2, -0.7f).Object, Snore(0.75f, 0.75f, 0.5f), Snore(1.1f, 1.2f, 0.72f));
        return Panel("Rock Hop", picture, Text("The next race starts in"), Clock(race.GetNextTournamentStartTime(), 0.9f)).WithClose(Close);
    }

    private CounterView Clock(DateTime end, float height)
    {
        var clock = Amount("icons/clock", "", height, height * 3.6f);
        clock.Object.Add(new Timer { TimeText = clock.Label }).Initialize(end, Refresh);
        return clock;
    }

    private static GameObject Cushion(string colour, float x) => new GameObject("Cushion").At(x, -0.85f).With(Picture("events/race/cushion-" + colour, 1.75f));

    private static GameObject Snore(float x, float y, float size) =>
        new GameObject("Z").At(x, y).With(Text("Z", new TextLook(size, TextLook.Outlined(0xFFFFFF, 0x43316F))));

    /// <summary>The wait is over, the offer has ended, or the player is in a race already, because an answer came late.</summary>
    private void Refresh()
    {
        if (!TakesTouches)
            return;
        if (race.Run is not null)
        {
            Close();
            return;
        }

        if (race.StateService.CanJoinTournament() == _canJoin)
            return;
        _place.Get<Changing>()!.Content = BuildPanel();
        BeSeen();
    }

    private async Task Join()
    {
        bool isJoined;
        using (HoldTouches())
        {
            SignalBus.Get<StartLoadingAnimationSignal>().Invoke();
            try
            {
                isJoined = await race.Join();
            }
            finally
            {
                SignalBus.Get<StopLoadingAnimationSignal>().Invoke();
            }
        }

        if (isJoined)
            Close();
        else
            SignalBus.Get<ShowNoConnectionTextSignal>().Invoke();
    }

    /// <summary>A place for one panel after another.</summary>
    private sealed class Changing : UIElement
    {
        private PanelView _content = null!;

        public override Vector2 Size => _content.Size;

        public PanelView Content
        {
            set
            {
                _content?.Object.Destroy();
                Object.Add((_content = value).Object);
            }
        }
    }
}
