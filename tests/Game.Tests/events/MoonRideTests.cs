using Engine.Rendering;
using Game.Tests.Gameplay.UI;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Home.BroomStreak;
using Modules.Infrastructure;

namespace Game.Tests.Events;

/// <summary>The ride as a player sees it. It runs on the day on which tests begin.</summary>
public sealed class MoonRideTests : PlayFlowTest
{
    private const string PopUp = nameof(BroomStreakPopUp), Information = nameof(BroomStreakInfoPopUp), CloseButton = "ui/button-close";

    private static readonly BroomStreakAnimationsConfig Config = BroomStreakAnimationsConfig.Default;

    private readonly List<string> _reports = [];

    public MoonRideTests() => LocalReports.Current.Written += report =>
    {
        if (report.Name.StartsWith("sky_lift", StringComparison.Ordinal))
            _reports.Add($"{report.Name} {report.Values.FirstOrDefault(value => value.Key == "impression_source").Value}".TrimEnd());
    };

    private static BroomStreakService Streak => ContextsContainer.Get<BroomStreakService>();

    private static BroomStreakStateType Now => Streak.BroomStreakStateService.GetState();

    private static BroomStreakView View => ContextsContainer.Get<IPopUpService>().GetPopUp<BroomStreakPopUp>()!.Object.GetBelow<BroomStreakView>()!;

    private static float CatHeight => View.Object.GetBelow<BroomStreakCatView>()!.Transform.LocalPosition.Y;

    private static int Revealed => View.Object.GetAllBelow<TextRenderer>()
        .Count(text => text.Object.GetAbove<BroomStreakBasicStepView>() is not null && text.Text is "100" or "150" or "x1" or "15m");

    /// <summary>The news wait for the way home after a win.</summary>
    [Fact]
    public void It_introduces_itself_counts_wins_opens_for_chests_and_ends()
    {
        Assert.Equal(BroomStreakStateType.NotIntroduced, Now);
        WinAndGoHome();
        Game.RunUntil(() => IsOpen(PopUp), "the ride shows itself");
        Assert.Equal((BroomStreakStateType.InProgress, 0), (Now, Streak.GetWinCount()));
        Game.RunUntil(() => IsOpen(Information), "it is explained");
        Tap("Got it");
        CloseRide();

        WinAndGoHome();
        Lift(1);
        WinAndGoHome();
        Game.RunUntil(() => IsOpen(PopUp), "the first chest opens");
        Assert.Equal((3, 3), (Streak.GetWinCount(), Streak.GetLastSeenWinCount()));
        Host.Run(4);
        Assert.Equal(Config.BetweenStops, CatHeight);
        CloseRide();

        Clock.Advance(Streak.GetEndDate() - Clock.UtcNow);
        Host.Run(2);
        Assert.Equal(BroomStreakStateType.TimeIsUp, Now);
        Assert.False(IsOpen(PopUp));
        WinAndGoHome();
        Tap("Continue");
        Play("accept"); // Lucky gate begins at this level
        Assert.Equal((BroomStreakStateType.ClaimedAndTimeIsUp, 3), (Now, Streak.GetWinCount()));
        Assert.Equal(
            ["sky_lift_impression EventStart", "sky_lift_info_impression", "sky_lift_impression EventClaimRewards", "sky_lift_reward_claim",
                "sky_lift_impression EventFinish", "sky_lift_finished"],
            _reports);
    }

    /// <summary>A level that is cut off counts like a lost one, and nothing else is lost with the game.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void She_stands_where_the_levels_put_her(bool isKilled)
    {
        const string Won = "next\nwin\nhome\naccept", WonAndOn = "next\nwin\naccept";
        string lost = isKilled ? "next" : "next\nlose\nhome\naccept";
        (string Levels, int Height)[] steps =
            [(Won, 0), (Won, 1), (WonAndOn, 2), (Won, 3), (lost, 0), (Won, 1), (WonAndOn, 2), (WonAndOn, 3), (WonAndOn, 4), (Won, 5), (Won, 6), (lost, 5)];
        LiveThrough(steps, step =>
            Play(step.Levels), step => Assert.Equal((BroomStreakStateType.InProgress, step.Height), (Now, Streak.GetWinCount())), isKilled);
    }

    /// <summary>At any moment of the first show, a climb or a fall.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.9)]
    [InlineData(1.5)]
    [InlineData(2.4)]
    [InlineData(3.5)]
    public void Whoever_closes_it_finds_the_cat_where_she_is(double after)
    {
        GoHome();
        CloseAfter(BroomStreakSource.LobbyIcon);
        Lift(9);
        CloseAfter(BroomStreakSource.LobbyIcon);
        Open(BroomStreakSource.LobbyIcon);
        Assert.Equal(Config.BetweenStops * (3 + 1 / 3f), CatHeight, 0.001f);
        CloseRide();
        Streak.TryResetWinStreak();
        CloseAfter(BroomStreakSource.TryAgain);
        Open(BroomStreakSource.LobbyIcon);
        Assert.Equal(Config.BetweenStops * 2, CatHeight, 0.001f);
        CloseRide();

        void CloseAfter(BroomStreakSource source)
        {
            SignalBus.Get<OpenPopUpSignal>().Invoke(new BroomStreakPopUpArguments(source));
            Host.Run(after);
            SignalBus.Get<ClosePopUpSignal>().Invoke();
            Assert.Empty(InputBlock.Open);
            Host.Run(0.5);
        }
    }

    [Fact]
    public void A_slow_frame_wakes_all_that_it_passes_once()
    {
        GoHome();
        Streak.MarkEventIntroduced();
        Lift(6);
        SignalBus.Get<OpenPopUpSignal>().Invoke(new BroomStreakPopUpArguments(BroomStreakSource.LobbyIcon));
        Host.Run(0.7);
        World.Tweens.Update(1.5f);
        Host.Run(0.7);
        var pictures = View.Object.GetAllBelow<SpriteRenderer>().Select(picture => picture.Sprite?.Name).ToList();
        Assert.Equal(4, pictures.Count(picture => picture == "events/moon/bead-reached"));
        Assert.Equal(5, Revealed);
        Host.Run(3);
        CloseRide();
    }

    [Fact]
    public void It_may_end_while_the_player_looks_at_it()
    {
        GoHome();
        Streak.MarkEventIntroduced();
        Lift(2);
        for (int tap = 0; tap < 2; tap++)
            Game.TryPress(Game.Host.World.Scenes.ActiveScene!.Roots.Select(root => root.Find("Moon Ride"))
                .First(found => found is not null)!.GetBelow<Button>()!.Object);
        Host.Run(0.8);
        World.Screen.Resize(1280, 800);
        Clock.Advance(Streak.GetEndDate() - Clock.UtcNow);
        Host.Run(4);
        Tap("Continue");
        Game.RunUntil(() => !IsOpen(PopUp), "it is closed");
        Assert.Equal(BroomStreakStateType.ClaimedAndTimeIsUp, Now);
        Host.Run(1);
        Assert.False(Game.HasButton("events/moon/home-cat/body"));
    }

    /// <summary>The clock may be set right while it opens: then the ride goes on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_leaves_a_result(bool isClockSetBack)
    {
        GoHome();
        Streak.MarkEventIntroduced();
        Lift(3);
        var left = Streak.GetEndDate() - Clock.UtcNow;
        Clock.Advance(left);
        Open(BroomStreakSource.LobbyIcon);
        if (isClockSetBack)
            Clock.Advance(-left);
        Host.Run(4);
        Play("key Escape");
        Game.RunUntil(() => !IsOpen(PopUp), "it is closed");
        Assert.Equal(isClockSetBack ? BroomStreakStateType.InProgress : BroomStreakStateType.ClaimedAndTimeIsUp, Now);
    }

    /// <summary>A deep one is seen, and then follows the question whether to try again.</summary>
    [Theory]
    [InlineData(2, 0, "the ground", false)]
    [InlineData(7, 5, "her last flag", false)]
    [InlineData(8, 5, "her last flag", true)]
    public void A_loss_drops_the_cat_to_her_flag(int height, int flag, string place, bool isSeen)
    {
        Streak.MarkEventIntroduced();
        Lift(height);
        GetStuck();
        Tap("Give up");
        Game.RunUntil(() => Game.HasButton("Give up"), "a lost life");
        Tap("Give up");
        Host.Run(1);
        Assert.Contains(World.Scenes.ActiveScene!.Roots.SelectMany(root => root.GetAllBelow<Label>()), label => label.Text == $"The cat will fall to {place}.");
        Tap("Give up");
        if (isSeen)
        {
            Game.RunUntil(() => IsOpen(PopUp), "the fall");
            Game.RunUntil(() => Revealed == 7, "three chests open that nobody saw"); // with two, three and two rewards
            Host.Run(6);
            Assert.Equal(Config.BetweenStops * 2, CatHeight, 0.001f);
            Tap(CloseButton);
        }

        Game.RunUntil(() => Game.HasButton("Try again"), "the question");
        Assert.Equal(flag, Streak.GetWinCount());
        Assert.Equal(isSeen, _reports.Contains("sky_lift_impression TryAgain"));
    }

    private static void Lift(int wins)
    {
        for (int i = 0; i < wins; i++)
            Streak.TryIncreaseWinStreak();
    }

    private void WinAndGoHome()
    {
        WinLevel();
        GoHome();
    }

    private void GoHome()
    {
        if (ContextsContainer.IsHomeContext)
            return;
        Tap("Home");
        Game.RunUntil(() => ContextsContainer.IsHomeContext, "home opens");
    }

    private void Open(BroomStreakSource source)
    {
        SignalBus.Get<OpenPopUpSignal>().Invoke(new BroomStreakPopUpArguments(source));
        Host.Run(1);
    }

    private void CloseRide()
    {
        Tap(CloseButton);
        Game.RunUntil(() => !IsOpen(PopUp), "it is closed");
        Host.Run(2);
    }
}
